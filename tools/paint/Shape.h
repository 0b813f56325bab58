#pragma once
#include <functional>
#include <vector>

#include "platform/Math.h"

/// An outline as the signed distance of a point to it, negative inside. y grows downwards.
struct Shape {
    std::function<float(Vec2)> distance;
    Vec2 low, high;  // a box around it
};

Shape Circle(Vec2 center, float radius);
Shape Ellipse(Vec2 center, Vec2 radii);
Shape Box(Vec2 low, Vec2 high, float round = 0);
/// A box whose corners are bitten off by circles, as wooden name boards have them.
Shape Plaque(Vec2 low, Vec2 high, float bite);
Shape Polygon(std::vector<Vec2> corners, float round = 0);
/// A smooth closed curve through the points.
Shape Blob(const std::vector<Vec2>& points);
/// A brush stroke through the points; z is the brush's width there.
Shape Stroke(const std::vector<Vec3>& points);

Shape operator|(Shape a, Shape b);  // what either covers
Shape operator&(Shape a, Shape b);  // what both cover
Shape operator-(Shape a, Shape b);  // a without b
/// Both, with the corner between them rounded.
Shape Melt(Shape a, Shape b, float round);
Shape Grow(Shape shape, float by);
/// The line along the outline.
Shape Line(Shape shape, float width);
Shape Move(Shape shape, Vec2 by);
/// Clockwise.
Shape Turn(Shape shape, float degrees, Vec2 about);
Shape Mirror(Shape shape, float axis);
/// The outline as a trembling hand draws it: moved by up to `amount`, in waves of the length.
Shape Rough(Shape shape, float amount, float wave);

/// Points of a right half, from top to bottom, with their mirror images: a closed outline.
std::vector<Vec2> Symmetric(std::vector<Vec2> right, float axis = 50);

/// 0 to 1, smooth, with one wave about every unit; repeats after `period` units.
float Noise(Vec2 at, int period = 4096);
/// Four octaves of it.
float Clouds(Vec2 at, int period = 4096);
