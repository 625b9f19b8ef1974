// Everything that a feature's rules usually need. docs/practice.md is the guide.
#pragma once
#include "practice/answers.h"
#include "practice/attributes.h"
#include "practice/commands.h"
#include "practice/companions.h"
#include "practice/deeds.h"
#include "practice/earned.h"
#include "practice/items.h"
#include "practice/server.h"
#include "practice/timed_activities.h"
#include "practice/travel.h"
#include "practice/wealth.h"
