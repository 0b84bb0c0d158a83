/*
 * Converts dates between the solar calendar and the Korean lunar one, and works out the Julian day
 * and the age of the moon. Both conversions go through one running day number: a solar date
 * becomes a number that is located in a table of lunar month lengths, and the way back adds up the
 * same lengths. The sums of whole years are prepared at compile time, so a lookup only walks
 * through the months of a single year. Input that is refused leaves the result untouched. The
 * Julian day and the moon's age come from formulas and do not use the table.
 */
#include "Library/Base/Time/LunarDate.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <iterator>
#include <string>

#include "Library/Base/Texts/UnicodeTo.h"
#include "Library/Base/Time/ToTimer.h"

// One row for each lunar year, one code for each month. 1 is a month of 29 days and 2 one of 30; a
// code above 2 also holds the leap month that follows: 3 is 29 and 29 days, 4 is 29 and 30, 5 is
// 30 and 29, 6 is 30 and 30. In 1841 the third code is 4, so the third month has 29 days and the
// leap third month 30, and the year adds up to 383. A change to one length shifts all the dates
// after it.
constexpr std::uint8_t ToTimer::_info_lunar[203][12] = {
    {1, 2, 4, 1, 1, 2, 1, 2, 1, 2, 2, 1},  // 1841
    {2, 2, 1, 2, 1, 1, 2, 1, 2, 1, 2, 1},  // 1842
    {2, 2, 2, 1, 2, 1, 4, 1, 2, 1, 2, 1},  // 1843
    {2, 2, 1, 2, 1, 2, 1, 2, 1, 2, 1, 2},  // 1844
    {1, 2, 1, 2, 2, 1, 2, 1, 2, 1, 2, 1},  // 1845
    {2, 1, 2, 1, 5, 2, 1, 2, 2, 1, 2, 1},  // 1846
    {2, 1, 1, 2, 1, 2, 1, 2, 2, 2, 1, 2},  // 1847
    {1, 2, 1, 1, 2, 1, 2, 1, 2, 2, 2, 1},  // 1848
    {2, 1, 2, 3, 2, 1, 2, 1, 2, 1, 2, 2},  // 1849
    {2, 1, 2, 1, 1, 2, 1, 1, 2, 2, 1, 2},  // 1850
    {2, 2, 1, 2, 1, 1, 2, 3, 2, 1, 2, 2},  // 1851
    {2, 1, 2, 2, 1, 1, 2, 1, 2, 1, 1, 2},  // 1852
    {2, 1, 2, 2, 1, 2, 1, 2, 1, 2, 1, 2},  // 1853
    {1, 2, 1, 2, 1, 2, 5, 2, 1, 2, 1, 2},  // 1854
    {1, 1, 2, 1, 2, 2, 1, 2, 2, 1, 2, 1},  // 1855
    {2, 1, 1, 2, 1, 2, 1, 2, 2, 2, 1, 2},  // 1856
    {1, 2, 1, 1, 5, 2, 1, 2, 1, 2, 2, 2},  // 1857
    {1, 2, 1, 1, 2, 1, 1, 2, 2, 1, 2, 2},  // 1858
    {2, 1, 2, 1, 1, 2, 1, 1, 2, 1, 2, 2},  // 1859
    {2, 1, 6, 1, 1, 2, 1, 1, 2, 1, 2, 2},  // 1860
    {1, 2, 2, 1, 2, 1, 2, 1, 2, 1, 1, 2},  // 1861
    {2, 1, 2, 1, 2, 2, 1, 5, 2, 1, 1, 2},  // 1862
    {1, 2, 2, 1, 2, 1, 2, 2, 1, 2, 1, 2},  // 1863
    {1, 1, 2, 1, 2, 1, 2, 2, 1, 2, 2, 1},  // 1864
    {2, 1, 1, 2, 4, 1, 2, 2, 1, 2, 2, 1},  // 1865
    {2, 1, 1, 2, 1, 1, 2, 2, 1, 2, 2, 2},  // 1866
    {1, 2, 1, 1, 2, 1, 1, 2, 1, 2, 2, 2},  // 1867
    {1, 2, 2, 3, 2, 1, 1, 2, 1, 2, 2, 1},  // 1868
    {2, 2, 2, 1, 1, 2, 1, 1, 2, 1, 2, 1},  // 1869
    {2, 2, 2, 1, 2, 1, 2, 1, 1, 5, 2, 1},  // 1870
    {2, 2, 1, 2, 2, 1, 2, 1, 2, 1, 1, 2},  // 1871
    {1, 2, 1, 2, 2, 1, 2, 1, 2, 2, 1, 2},  // 1872
    {1, 1, 2, 1, 2, 4, 2, 1, 2, 2, 1, 2},  // 1873
    {1, 1, 2, 1, 2, 1, 2, 1, 2, 2, 2, 1},  // 1874
    {2, 1, 1, 2, 1, 1, 2, 1, 2, 2, 2, 1},  // 1875
    {2, 2, 1, 1, 5, 1, 2, 1, 2, 2, 1, 2},  // 1876
    {2, 2, 1, 1, 2, 1, 1, 2, 1, 2, 1, 2},  // 1877
    {2, 2, 1, 2, 1, 2, 1, 1, 2, 1, 2, 1},  // 1878
    {2, 2, 4, 2, 1, 2, 1, 1, 2, 1, 2, 1},  // 1879
    {2, 1, 2, 2, 1, 2, 2, 1, 2, 1, 1, 2},  // 1880
    {1, 2, 1, 2, 1, 2, 5, 2, 2, 1, 2, 1},  // 1881
    {1, 2, 1, 2, 1, 2, 1, 2, 2, 1, 2, 2},  // 1882
    {1, 1, 2, 1, 1, 2, 1, 2, 2, 2, 1, 2},  // 1883
    {2, 1, 1, 2, 3, 2, 1, 2, 2, 1, 2, 2},  // 1884
    {2, 1, 1, 2, 1, 1, 2, 1, 2, 1, 2, 2},  // 1885
    {2, 1, 2, 1, 2, 1, 1, 2, 1, 2, 1, 2},  // 1886
    {2, 2, 1, 5, 2, 1, 1, 2, 1, 2, 1, 2},  // 1887
    {2, 1, 2, 2, 1, 2, 1, 1, 2, 1, 2, 1},  // 1888
    {2, 1, 2, 2, 1, 2, 1, 2, 1, 2, 1, 2},  // 1889
    {1, 5, 2, 1, 2, 2, 1, 2, 1, 2, 1, 2},  // 1890
    {1, 2, 1, 2, 1, 2, 1, 2, 2, 1, 2, 2},  // 1891
    {1, 1, 2, 1, 1, 5, 2, 2, 1, 2, 2, 2},  // 1892
    {1, 1, 2, 1, 1, 2, 1, 2, 1, 2, 2, 2},  // 1893
    {1, 2, 1, 2, 1, 1, 2, 1, 2, 1, 2, 2},  // 1894
    {2, 1, 2, 1, 5, 1, 2, 1, 2, 1, 2, 1},  // 1895
    {2, 2, 2, 1, 2, 1, 1, 2, 1, 2, 1, 2},  // 1896
    {1, 2, 2, 1, 2, 1, 2, 1, 2, 1, 2, 1},  // 1897
    {2, 1, 5, 2, 2, 1, 2, 1, 2, 1, 2, 1},  // 1898
    {2, 1, 2, 1, 2, 1, 2, 2, 1, 2, 1, 2},  // 1899
    {1, 2, 1, 1, 2, 1, 2, 5, 2, 2, 1, 2},  // 1900
    {1, 2, 1, 1, 2, 1, 2, 1, 2, 2, 2, 1},  // 1901
    {2, 1, 2, 1, 1, 2, 1, 2, 1, 2, 2, 2},  // 1902
    {1, 2, 1, 2, 3, 2, 1, 1, 2, 2, 1, 2},  // 1903
    {2, 2, 1, 2, 1, 1, 2, 1, 1, 2, 2, 1},  // 1904
    {2, 2, 1, 2, 2, 1, 1, 2, 1, 2, 1, 2},  // 1905
    {1, 2, 2, 4, 1, 2, 1, 2, 1, 2, 1, 2},  // 1906
    {1, 2, 1, 2, 1, 2, 2, 1, 2, 1, 2, 1},  // 1907
    {2, 1, 1, 2, 2, 1, 2, 1, 2, 2, 1, 2},  // 1908
    {1, 5, 1, 2, 1, 2, 1, 2, 2, 2, 1, 2},  // 1909
    {1, 2, 1, 1, 2, 1, 2, 1, 2, 2, 2, 1},  // 1910
    {2, 1, 2, 1, 1, 5, 1, 2, 2, 1, 2, 2},  // 1911
    {2, 1, 2, 1, 1, 2, 1, 1, 2, 2, 1, 2},  // 1912
    {2, 2, 1, 2, 1, 1, 2, 1, 1, 2, 1, 2},  // 1913
    {2, 2, 1, 2, 5, 1, 2, 1, 2, 1, 1, 2},  // 1914
    {2, 1, 2, 2, 1, 2, 1, 2, 1, 2, 1, 2},  // 1915
    {1, 2, 1, 2, 1, 2, 2, 1, 2, 1, 2, 1},  // 1916
    {2, 3, 2, 1, 2, 2, 1, 2, 2, 1, 2, 1},  // 1917
    {2, 1, 1, 2, 1, 2, 1, 2, 2, 2, 1, 2},  // 1918
    {1, 2, 1, 1, 2, 1, 5, 2, 2, 1, 2, 2},  // 1919
    {1, 2, 1, 1, 2, 1, 1, 2, 2, 1, 2, 2},  // 1920
    {2, 1, 2, 1, 1, 2, 1, 1, 2, 1, 2, 2},  // 1921
    {2, 1, 2, 2, 3, 2, 1, 1, 2, 1, 2, 2},  // 1922
    {1, 2, 2, 1, 2, 1, 2, 1, 2, 1, 1, 2},  // 1923
    {2, 1, 2, 1, 2, 2, 1, 2, 1, 2, 1, 1},  // 1924
    {2, 1, 2, 5, 2, 1, 2, 2, 1, 2, 1, 2},  // 1925
    {1, 1, 2, 1, 2, 1, 2, 2, 1, 2, 2, 1},  // 1926
    {2, 1, 1, 2, 1, 2, 1, 2, 2, 1, 2, 2},  // 1927
    {1, 5, 1, 2, 1, 1, 2, 2, 1, 2, 2, 2},  // 1928
    {1, 2, 1, 1, 2, 1, 1, 2, 1, 2, 2, 2},  // 1929
    {1, 2, 2, 1, 1, 5, 1, 2, 1, 2, 2, 1},  // 1930
    {2, 2, 2, 1, 1, 2, 1, 1, 2, 1, 2, 1},  // 1931
    {2, 2, 2, 1, 2, 1, 2, 1, 1, 2, 1, 2},  // 1932
    {1, 2, 2, 1, 6, 1, 2, 1, 2, 1, 1, 2},  // 1933
    {1, 2, 1, 2, 2, 1, 2, 2, 1, 2, 1, 2},  // 1934
    {1, 1, 2, 1, 2, 1, 2, 2, 1, 2, 2, 1},  // 1935
    {2, 1, 4, 1, 2, 1, 2, 1, 2, 2, 2, 1},  // 1936
    {2, 1, 1, 2, 1, 1, 2, 1, 2, 2, 2, 1},  // 1937
    {2, 2, 1, 1, 2, 1, 4, 1, 2, 2, 1, 2},  // 1938
    {2, 2, 1, 1, 2, 1, 1, 2, 1, 2, 1, 2},  // 1939
    {2, 2, 1, 2, 1, 2, 1, 1, 2, 1, 2, 1},  // 1940
    {2, 2, 1, 2, 2, 4, 1, 1, 2, 1, 2, 1},  // 1941
    {2, 1, 2, 2, 1, 2, 2, 1, 2, 1, 1, 2},  // 1942
    {1, 2, 1, 2, 1, 2, 2, 1, 2, 2, 1, 2},  // 1943
    {1, 1, 2, 4, 1, 2, 1, 2, 2, 1, 2, 2},  // 1944
    {1, 1, 2, 1, 1, 2, 1, 2, 2, 2, 1, 2},  // 1945
    {2, 1, 1, 2, 1, 1, 2, 1, 2, 2, 1, 2},  // 1946
    {2, 5, 1, 2, 1, 1, 2, 1, 2, 1, 2, 2},  // 1947
    {2, 1, 2, 1, 2, 1, 1, 2, 1, 2, 1, 2},  // 1948
    {2, 2, 1, 2, 1, 2, 3, 2, 1, 2, 1, 2},  // 1949
    {2, 1, 2, 2, 1, 2, 1, 1, 2, 1, 2, 1},  // 1950
    {2, 1, 2, 2, 1, 2, 1, 2, 1, 2, 1, 2},  // 1951
    {1, 2, 1, 2, 4, 2, 1, 2, 1, 2, 1, 2},  // 1952
    {1, 2, 1, 1, 2, 2, 1, 2, 2, 1, 2, 2},  // 1953
    {1, 1, 2, 1, 1, 2, 1, 2, 2, 1, 2, 2},  // 1954
    {2, 1, 4, 1, 1, 2, 1, 2, 1, 2, 2, 2},  // 1955
    {1, 2, 1, 2, 1, 1, 2, 1, 2, 1, 2, 2},  // 1956
    {2, 1, 2, 1, 2, 1, 1, 5, 2, 1, 2, 2},  // 1957
    {1, 2, 2, 1, 2, 1, 1, 2, 1, 2, 1, 2},  // 1958
    {1, 2, 2, 1, 2, 1, 2, 1, 2, 1, 2, 1},  // 1959
    {2, 1, 2, 1, 2, 5, 2, 1, 2, 1, 2, 1},  // 1960
    {2, 1, 2, 1, 2, 1, 2, 2, 1, 2, 1, 2},  // 1961
    {1, 2, 1, 1, 2, 1, 2, 2, 1, 2, 2, 1},  // 1962
    {2, 1, 2, 3, 2, 1, 2, 1, 2, 2, 2, 1},  // 1963
    {2, 1, 2, 1, 1, 2, 1, 2, 1, 2, 2, 2},  // 1964
    {1, 2, 1, 2, 1, 1, 2, 1, 1, 2, 2, 2},  // 1965
    {1, 2, 5, 2, 1, 1, 2, 1, 1, 2, 2, 1},  // 1966
    {2, 2, 1, 2, 2, 1, 1, 2, 1, 2, 1, 2},  // 1967
    {1, 2, 2, 1, 2, 1, 5, 2, 1, 2, 1, 2},  // 1968
    {1, 2, 1, 2, 1, 2, 2, 1, 2, 1, 2, 1},  // 1969
    {2, 1, 1, 2, 2, 1, 2, 1, 2, 2, 1, 2},  // 1970
    {1, 2, 1, 1, 5, 2, 1, 2, 2, 2, 1, 2},  // 1971
    {1, 2, 1, 1, 2, 1, 2, 1, 2, 2, 2, 1},  // 1972
    {2, 1, 2, 1, 1, 2, 1, 1, 2, 2, 2, 1},  // 1973
    {2, 2, 1, 5, 1, 2, 1, 1, 2, 2, 1, 2},  // 1974
    {2, 2, 1, 2, 1, 1, 2, 1, 1, 2, 1, 2},  // 1975
    {2, 2, 1, 2, 1, 2, 1, 5, 2, 1, 1, 2},  // 1976
    {2, 1, 2, 2, 1, 2, 1, 2, 1, 2, 1, 1},  // 1977
    {2, 2, 1, 2, 1, 2, 2, 1, 2, 1, 2, 1},  // 1978
    {2, 1, 1, 2, 1, 6, 1, 2, 2, 1, 2, 1},  // 1979
    {2, 1, 1, 2, 1, 2, 1, 2, 2, 1, 2, 2},  // 1980
    {1, 2, 1, 1, 2, 1, 1, 2, 2, 1, 2, 2},  // 1981
    {2, 1, 2, 3, 2, 1, 1, 2, 2, 1, 2, 2},  // 1982
    {2, 1, 2, 1, 1, 2, 1, 1, 2, 1, 2, 2},  // 1983
    {2, 1, 2, 2, 1, 1, 2, 1, 1, 5, 2, 2},  // 1984
    {1, 2, 2, 1, 2, 1, 2, 1, 1, 2, 1, 2},  // 1985
    {1, 2, 2, 1, 2, 2, 1, 2, 1, 2, 1, 1},  // 1986
    {2, 1, 2, 2, 1, 5, 2, 2, 1, 2, 1, 2},  // 1987
    {1, 1, 2, 1, 2, 1, 2, 2, 1, 2, 2, 1},  // 1988
    {2, 1, 1, 2, 1, 2, 1, 2, 2, 1, 2, 2},  // 1989
    {1, 2, 1, 1, 5, 1, 2, 2, 1, 2, 2, 2},  // 1990
    {1, 2, 1, 1, 2, 1, 1, 2, 1, 2, 2, 2},  // 1991
    {1, 2, 2, 1, 1, 2, 1, 1, 2, 1, 2, 2},  // 1992
    {1, 2, 5, 2, 1, 2, 1, 1, 2, 1, 2, 1},  // 1993
    {2, 2, 2, 1, 2, 1, 2, 1, 1, 2, 1, 2},  // 1994
    {1, 2, 2, 1, 2, 2, 1, 5, 2, 1, 1, 2},  // 1995
    {1, 2, 1, 2, 2, 1, 2, 1, 2, 2, 1, 2},  // 1996
    {1, 1, 2, 1, 2, 1, 2, 2, 1, 2, 2, 1},  // 1997
    {2, 1, 1, 2, 3, 2, 2, 1, 2, 2, 2, 1},  // 1998
    {2, 1, 1, 2, 1, 1, 2, 1, 2, 2, 2, 1},  // 1999
    {2, 2, 1, 1, 2, 1, 1, 2, 1, 2, 2, 1},  // 2000
    {2, 2, 2, 3, 2, 1, 1, 2, 1, 2, 1, 2},  // 2001
    {2, 2, 1, 2, 1, 2, 1, 1, 2, 1, 2, 1},  // 2002
    {2, 2, 1, 2, 2, 1, 2, 1, 1, 2, 1, 2},  // 2003
    {1, 5, 2, 2, 1, 2, 1, 2, 1, 2, 1, 2},  // 2004
    {1, 2, 1, 2, 1, 2, 2, 1, 2, 2, 1, 1},  // 2005
    {2, 1, 2, 1, 2, 1, 5, 2, 2, 1, 2, 2},  // 2006
    {1, 1, 2, 1, 1, 2, 1, 2, 2, 2, 1, 2},  // 2007
    {2, 1, 1, 2, 1, 1, 2, 1, 2, 2, 1, 2},  // 2008
    {2, 2, 1, 1, 5, 1, 2, 1, 2, 1, 2, 2},  // 2009
    {2, 1, 2, 1, 2, 1, 1, 2, 1, 2, 1, 2},  // 2010
    {2, 1, 2, 2, 1, 2, 1, 1, 2, 1, 2, 1},  // 2011
    {2, 1, 6, 2, 1, 2, 1, 1, 2, 1, 2, 1},  // 2012
    {2, 1, 2, 2, 1, 2, 1, 2, 1, 2, 1, 2},  // 2013
    {1, 2, 1, 2, 1, 2, 1, 2, 5, 2, 1, 2},  // 2014
    {1, 2, 1, 1, 2, 1, 2, 2, 2, 1, 2, 1},  // 2015
    {2, 1, 2, 1, 1, 2, 1, 2, 2, 1, 2, 2},  // 2016
    {1, 2, 1, 2, 3, 2, 1, 2, 1, 2, 2, 2},  // 2017
    {1, 2, 1, 2, 1, 1, 2, 1, 2, 1, 2, 2},  // 2018
    {2, 1, 2, 1, 2, 1, 1, 2, 1, 2, 1, 2},  // 2019
    {2, 1, 2, 5, 2, 1, 1, 2, 1, 2, 1, 2},  // 2020
    {1, 2, 2, 1, 2, 1, 2, 1, 2, 1, 2, 1},  // 2021
    {2, 1, 2, 1, 2, 2, 1, 2, 1, 2, 1, 2},  // 2022
    {1, 5, 2, 1, 2, 1, 2, 2, 1, 2, 1, 2},  // 2023
    {1, 2, 1, 1, 2, 1, 2, 2, 1, 2, 2, 1},  // 2024
    {2, 1, 2, 1, 1, 5, 2, 1, 2, 2, 2, 1},  // 2025
    {2, 1, 2, 1, 1, 2, 1, 2, 1, 2, 2, 2},  // 2026
    {1, 2, 1, 2, 1, 1, 2, 1, 1, 2, 2, 2},  // 2027
    {1, 2, 2, 1, 5, 1, 2, 1, 1, 2, 2, 1},  // 2028
    {2, 2, 1, 2, 2, 1, 1, 2, 1, 1, 2, 2},  // 2029
    {1, 2, 1, 2, 2, 1, 2, 1, 2, 1, 2, 1},  // 2030
    {2, 1, 5, 2, 1, 2, 2, 1, 2, 1, 2, 1},  // 2031
    {2, 1, 1, 2, 1, 2, 2, 1, 2, 2, 1, 2},  // 2032
    {1, 2, 1, 1, 2, 1, 2, 1, 2, 2, 5, 2},  // 2033
    {1, 2, 1, 1, 2, 1, 2, 1, 2, 2, 2, 1},  // 2034
    {2, 1, 2, 1, 1, 2, 1, 1, 2, 2, 1, 2},  // 2035
    {2, 2, 1, 2, 1, 4, 1, 1, 2, 2, 1, 2},  // 2036
    {2, 2, 1, 2, 1, 1, 2, 1, 1, 2, 1, 2},  // 2037
    {2, 2, 1, 2, 1, 2, 1, 2, 1, 1, 2, 1},  // 2038
    {2, 2, 1, 2, 5, 2, 1, 2, 1, 2, 1, 1},  // 2039
    {2, 1, 2, 2, 1, 2, 2, 1, 2, 1, 2, 1},  // 2040
    {2, 1, 1, 2, 1, 2, 2, 1, 2, 2, 1, 2},  // 2041
    {1, 5, 1, 2, 1, 2, 1, 2, 2, 1, 2, 2},  // 2042
    {1, 2, 1, 1, 2, 1, 1, 2, 2, 1, 2, 2},  // 2043
};

namespace {

// Belongs to row 0 of the table. A row put in front changes this year and kFirstDay together; rows
// added at the end change neither.
constexpr int kFirstYear = 1841;
// Follows the size of the table: 203 rows, so the last year is 2043.
constexpr int kYears = static_cast<int>(std::size(ToTimer::_info_lunar));
/// The first day of the lunar year 1841, 23 January, as a day number: 1 January of the year 1 is 1.
constexpr int kFirstDay = 672'069;
constexpr int kEraYears = 2333;

// Serves solar and lunar years alike. Both conversions call it before they use the month as an
// index, which keeps month - 1 within 0 to 11.
bool IsInTable(int year, int month) {
    return year >= kFirstYear && year < kFirstYear + kYears && month >= 1 && month <= 12;
}

constexpr bool HasLeapMonth(int code) { return code > 2; }
// Of the ordinary month alone: 30 days for the codes 2, 5 and 6, and 29 for 1, 3 and 4.
constexpr int LengthOfMonth(int code) { return code == 2 || code > 4 ? 30 : 29; }
/// Of the leap month that follows, if there is one.
constexpr int LengthOfLeapMonth(int code) { return HasLeapMonth(code) ? 30 - code % 2 : 0; }

/// Of the first `months` months of a row, with their leap months.
constexpr int LengthOfMonths(std::uint8_t const (&row)[12], int months) {
    // No months give 0, the start of the year, and 12 give the whole year. In 1841 two months make
    // 59 days and three make 118, because the third brings its leap month along.
    int length = 0;
    for (int i = 0; i < months; ++i) length += LengthOfMonth(row[i]) + LengthOfLeapMonth(row[i]);
    return length;
}

/// For each year of the table, and the one after it, the number of days before it.
constexpr auto kDaysBefore = [] {
    // One entry more than there are rows: the first is 0, the second 383 for the year 1841, and
    // the last is the total of the table. The entries rise all the way, as the binary search in
    // SolarToLunar needs.
    std::array<int, kYears + 1> days{};
    for (int i = 0; i < kYears; ++i) days[i + 1] = days[i] + LengthOfMonths(ToTimer::_info_lunar[i], 12);
    return days;
}();

// Counts on the same scale as kFirstDay, so that the two can be subtracted. The month's own length
// is taken off before the day is added. 1 January 1841 is 672047, 22 less than kFirstDay.
int DayNumber(int year, int month, int day) {
    return ToTimer::Calendar_BeforeDay(year, month) - ToTimer::Calendar_MonthDay(year, month) + day;
}

template <std::size_t N>
void Fill(char (&field)[N], std::string const& text) {
    // In code page 949 a Hangul or Hanja character takes two bytes, and the fields are sized for
    // that: two characters and the closing zero fill a field of 5.
    std::string const ascii = UnicodeTo::UTF8ToAscii(text);
    // `copy` writes at most N - 1 bytes and returns how many, which is the place of the closing
    // zero. A longer text is cut.
    field[ascii.copy(field, N - 1)] = 0;
}

// Reads the lunar year and the weekday from `date`, so both must be set before the call. `day` is
// the running day number, not the day of the month.
void FillNames(tagLunar_Info& date, int day) {
    // The offsets put the start of the 60-year cycle at index 0 in both lists: 1984 gives 1990 %
    // 10 = 0 and 1992 % 12 = 0. Stem and branch step on together, so a pair comes back after 60
    // years, the least common multiple of 10 and 12.
    int const yearStem = (date.m_nYear + 6) % 10, yearBranch = (date.m_nYear + 8) % 12;
    // The same for days: kFirstDay, 672069, gives stem 3 and branch 11.
    int const dayStem = (day + 4) % 10, dayBranch = (day + 2) % 12;
    using Names = ToTimer;
    Fill(date.m_szYear, std::string(Names::_info_gan[yearStem]) + Names::_info_gee[yearBranch]);
    Fill(date.m_szWeek, Names::_info_week[date.m_nWeek]);
    Fill(date.m_szDay, std::string(Names::_info_gan[dayStem]) + Names::_info_gee[dayBranch]);
    Fill(date.m_szAnimal, Names::_info_ddi[yearBranch]);
    Fill(date.m_szYearHanja, std::string(Names::_info_gan2[yearStem]) + Names::_info_gee2[yearBranch]);
    Fill(date.m_szWeekHanja, Names::_info_week2[date.m_nWeek]);
    Fill(date.m_szDayHanja, std::string(Names::_info_gan2[dayStem]) + Names::_info_gee2[dayBranch]);
}

}  // namespace

// Finds the lunar year by a search over whole years, then the month by adding up lengths; what is
// left over is the day. Answers false for a null `out`, a year or month outside the table, a day
// that the month does not have, and a date before 23 January 1841.
bool ToTimer::SolarToLunar(int year, int month, int day, tagLunar_Info* out) {
    if (!out || !IsInTable(year, month)) return false;
    febdays(year);
    if (day <= 0 || day > _info_month[month - 1]) return false;
    int const number = DayNumber(year, month, day);
    int const before = number - kFirstDay;
    // The first 22 days of 1841 pass the check of the year, but they belong to the lunar year
    // before, which has no row.
    if (before < 0) return false;

    // The search finds the first entry greater than `before`, and the row in front of it holds the
    // date: 382 gives row 0, and 383 gives row 1, the first day of 1842. Solar dates stop at the
    // end of 2043, while the last lunar year runs on into January 2044, so the row stays inside
    // the table.
    int const row = static_cast<int>(std::ranges::upper_bound(kDaysBefore, before) - kDaysBefore.begin()) - 1;
    // Counts from 1 within the lunar year, so that it compares directly with the month lengths.
    int rest = before - kDaysBefore[row] + 1;
    auto const& months = _info_lunar[row];
    // Skips the months that end before the day. For day 89 of 1841, two months have 59 days and
    // three have 118, so `i` stops at 2. The whole row is at least `rest` days long, which ends
    // the loop by the twelfth month.
    int i = 0;
    while (LengthOfMonths(months, i + 1) < rest) ++i;
    rest -= LengthOfMonths(months, i);
    // An ordinary month and its leap month share one code, the ordinary one first. Day 89 of 1841
    // leaves 30, more than the 29 days of the third month, so it is day 1 of the leap third month.
    out->m_bLeapMonth = rest > LengthOfMonth(months[i]);
    if (out->m_bLeapMonth) rest -= LengthOfMonth(months[i]);

    out->SetYMD(kFirstYear + row, i + 1, rest);
    // Taken from the solar year, unlike the names of the year: 1 January 2000 still lies in the
    // lunar year 1999, but gets 4333.
    out->m_nEraYear = year + kEraYears;
    // Day 1 of the count is a Monday, so Sundays leave 0. kFirstDay leaves 6, a Saturday.
    out->m_nWeek = number % kWeekDays;
    FillNames(*out, number);
    return true;
}

// Builds the running day number from the table, then walks the solar calendar forward from 1
// January of the same year. Answers false for a null `out`, a year or month outside the table, and
// a day that the chosen month does not have.
bool ToTimer::LunarToSolar(int year, int month, int day, bool leapMonth, tagSolar_Info* out) {
    if (!out || !IsInTable(year, month)) return false;
    int const row = year - kFirstYear;
    int const code = _info_lunar[row][month - 1];
    // When the month has no leap month, `leapMonth` is ignored and the ordinary month is taken.
    bool const inLeapMonth = leapMonth && HasLeapMonth(code);
    if (day <= 0 || day > (inLeapMonth ? LengthOfLeapMonth(code) : LengthOfMonth(code))) return false;

    // The leap month comes after its ordinary month, so the days of that one are added too. Day 1
    // of the leap third month of 1841 is 59 + 29 + 1 - 1 = 88 days after the start of the lunar
    // year, 21 April.
    int const inYear = LengthOfMonths(_info_lunar[row], month - 1) + (inLeapMonth ? LengthOfMonth(code) : 0) + day - 1;
    int const number = kFirstDay + kDaysBefore[row] + inYear;
    // Lunar years begin after the first of January.
    tagYMD date(year, 1, 1);
    // The date may end up in the next solar year: the last day of the lunar year 1841 is 404 days
    // after 1 January 1841, which is 9 February 1842.
    Calendar_IncreaseDay(date.m_nYear, date.m_nMonth, date.m_nDay, number - DayNumber(year, 1, 1));
    febdays(date.m_nYear);
    out->SetYMD(date.m_nYear, date.m_nMonth, date.m_nDay);
    out->m_nWeek = number % kWeekDays;
    return true;
}

// Reads dates up to 4 October 1582 in the Julian calendar and later ones in the Gregorian. 1
// January 2000 gives 2451545.
int ToTimer::JulianDate(int year, int month, int day) {
    constexpr int kGregorianStart = 2'299'160;
    // Years are counted from March, so that the leap day comes last. March is 0, and January and
    // February are 10 and 11 of the year before; the next line takes 1 off the year for just these
    // two.
    int const fromMarch = month + 9 <= 11 ? month + 9 : month - 3;
    int const marchYear = year - (12 - month) / 10;
    // Cutting the month term to whole days reproduces the uneven month lengths: April starts 31
    // days after 1 March, May 61 and June 92.
    int const julian =
        day + static_cast<int>((marchYear + 4712) * 365.25) + static_cast<int>(fromMarch * 30.6001 + 0.5) + 59;
    if (julian <= kGregorianStart) return julian;
    // Takes out the century leap days that the Gregorian calendar leaves out, three in 400 years.
    // 15 October 1582 arrives as 2299171 and becomes 2299161, the number right after 4 October.
    return julian - static_cast<int>((marchYear / 100 + 49) * 0.75) + 38;
}

// Estimates from the mean length of a lunar month, and answers a whole number from 1 to 30. It can
// differ from the day in the table: 1 January 2000 gives 24, but is day 25 of its lunar month.
double ToTimer::MoonAge(int year, int month, int day) {
    constexpr double kMonth = 29.53059;
    double const months = (JulianDate(year, month, day) + 4.867) / kMonth;
    double const part = months - std::floor(months);
    double const half = kMonth / 2;
    // Moves the position by half a month, so that the count starts in the middle of the period. On
    // 1 January 2000 the position is 8.88 days; with 14.77 added it is 23.64, and the answer is
    // 24.
    return std::floor(part * kMonth + (part < 0.5 ? half : -half)) + 1;
}
