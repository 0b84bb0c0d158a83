/*
 * Defines the global gcConnectTIView, which is constructed while the library loads.
 */
#include "App/ConnectTIView.h"

CConnectTIView gcConnectTIView;
