#include "deriz/board/pages/page.h"
#include "deriz/manager/level_run.h"
