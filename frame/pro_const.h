#pragma once

// The game's shared vocabulary, all in the namespace ProConst. Include one of these alone where it is enough.
#include "frame/constants/ad_placements.h"
#include "frame/constants/analytics_names.h"
#include "frame/constants/asset_names.h"
#include "frame/constants/pop_up_positions.h"
#include "frame/constants/storage_keys.h"
#include "frame/constants/topics.h"
