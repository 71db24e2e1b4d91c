#include "features/balloon/names.h"
#include "features/teams/team_services.h"
