# Every sprite takes its record in every frame, through a dozen small steps that lie in several files of this folder.
# Link-time optimisation lets them become one function. Other folders would only make the link slow.
set_target_properties(${target} tumbletop PROPERTIES INTERPROCEDURAL_OPTIMIZATION_RELEASE ON)
# In one piece: several would be compiled side by side only where make is installed, and draw a warning elsewhere.
target_link_options(tumbletop PRIVATE $<$<AND:$<CONFIG:Release>,$<CXX_COMPILER_ID:GNU>>:-flto-partition=one>)
