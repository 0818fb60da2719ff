// Everything to draw with: canvas, materials, icons, tables, people and things.
#pragma once

#include "assets/paint/canvas.h"
#include "assets/paint/folder.h"
#include "assets/paint/icons.h"
#include "assets/paint/materials.h"
#include "assets/paint/people.h"
#include "assets/paint/scenes.h"
#include "assets/paint/symbols.h"
#include "assets/paint/table.h"
#include "assets/paint/things.h"
#include "assets/paint/thrown.h"
