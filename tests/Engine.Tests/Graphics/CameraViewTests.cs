/*
 * Checks the camera's projection, frustum test and lookup against numbers worked out by hand. Make
 * adds a tagged camera to the current scene, so a test calls Scenes.Create before it. Near
 * compares vectors by distance and so absorbs rounding errors.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

public sealed class CameraViewTests : HeadlessGame
{
    static Camera Make(Vector3 place, Vector3 angles)
    {
        var camera = new SceneObject("Camera") { Tag = "MainCamera" }.AddComponent<Camera>();
        camera.Transform.LocalPosition = place;
        camera.Transform.LocalAngles = angles;
        camera.FieldOfView = 50;
        camera.Near = 1;
        camera.Far = 10000;
        return camera;
    }

    static void Near(Vector3 expected, Vector3 actual, float tolerance = 1e-3f) =>
        Assert.True(Vector3.Distance(expected, actual) <= tolerance, $"expected {expected}, got {actual}");

    [Fact]
    public void World_points_are_projected_to_the_screen_and_back()
    {
        Scenes.Create("s");
        var camera = Make(new(3, 2, -10), default);
        Near(new(0.5f, 0.5f, 10), camera.WorldToViewport(new(3, 2, 0)));
        // Half the view's height at depth 10, with a field of view of 50°.
        var half = 10 * MathF.Tan(25 * MathF.PI / 180);
        Near(new(0.5f, 1, 10), camera.WorldToViewport(new(3, 2 + half, 0)));
        // Half the view's width is half its height times the aspect ratio, so this point lies on
        // the right edge at mid-height.
        Near(new(Screen.Width, Screen.Height / 2f, 10), camera.WorldToScreen(new(3 + half * Screen.Aspect, 2, 0)), 0.05f);
        // The camera stands at z -10, so a point at z -20 is 10 units behind it and its depth is
        // negative.
        Assert.True(camera.WorldToViewport(new(3, 2, -20)).Z < 0);

        camera.Transform.LocalAngles = new(20, 130, 5);
        var point = camera.ScreenToWorld(new(400, 900, 25));
        Near(new(400, 900, 25), camera.WorldToScreen(point), 0.05f);
        var ray = camera.ScreenRay(new(400, 900));
        // The dot product gives the distance along the ray to the place nearest the point,
        // wherever the ray starts. The point must then lie on the ray itself.
        var along = Vector3.Dot(point - ray.Origin, ray.Direction);
        Near(point, ray.At(along), 0.01f);
    }

    [Fact]
    public void A_camera_sees_only_objects_inside_its_view_frustum()
    {
        Scenes.Create("s");
        var rig = new SceneObject("Rig");
        var camera = Make(default, default);
        camera.Transform.SetParent(rig.Transform, false);
        // The second value of Bounds is a half size. At depth 30 half the view's height is 30 *
        // tan 25° = 14, so a box at y 14 (13 to 15) is partly in view and one at y 17 (16 to 18)
        // is outside.
        var box = new Bounds(new(0, 0, 30), Vector3.One);
        Assert.True(camera.Sees(box));
        Assert.False(camera.Sees(box with { Center = new(0, 0, -5) }));
        Assert.True(camera.Sees(box with { Center = new(0, 14, 30) }));
        Assert.False(camera.Sees(box with { Center = new(0, 17, 30) }));
        Assert.False(camera.Sees(box with { Center = new(0, 0, 10002) }));
        // Only the parent turns, so the camera must take its view direction from its world
        // transform.
        rig.Transform.LocalAngles = new(0, 180, 0);
        Assert.False(camera.Sees(box));
        Assert.True(camera.Sees(box with { Center = new(0, 0, -30) }));
    }

    [Fact]
    public void Cameras_are_found_by_tag_and_by_the_layer_they_draw()
    {
        Scenes.Create("s");
        var main = Make(default, default);
        main.CullingMask = Layers.Mask(Layers.Default, Layers.CharacterMesh);
        var over = new SceneObject("UI").AddComponent<Camera>();
        over.Depth = 1;
        over.CullingMask = Layers.Mask(Layers.UI, Layers.Default);
        // Both cameras draw Default, and the one with the greater Depth is chosen.
        Assert.Equal((main, over, main), (Camera.Main, Camera.ForLayer(Layers.Default), Camera.ForLayer(Layers.CharacterMesh)));
        over.Depth = -1;
        Assert.Equal(main, Camera.ForLayer(Layers.Default));
        Assert.Null(Camera.ForLayer(Layers.NavMesh));
        main.Enabled = false;
        Assert.Null(Camera.Main);
    }
}
