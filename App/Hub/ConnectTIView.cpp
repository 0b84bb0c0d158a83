/*
 * Defines the global manager that holds the hub's test views.
 */
#include "App/Hub/ConnectTIView.h"

CConnectTIView gcConnectTIView;
