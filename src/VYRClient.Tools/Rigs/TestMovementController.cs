/*
 * Steers an object relative to the camera for testing. OnStart finds or makes that camera and lets
 * it follow a target; EachFrame needs it to turn the input into a horizontal step.
 * GetMovableGroundPos is a separate ground lookup that moves nothing.
 */
using System.Numerics;
using Engine;

namespace VYRClient.TestCode;

/// <summary>Moves its object with W, A, S and D, and vertically with R and F.</summary>
public class TestMovementController : Component, IEachFrame
{
    readonly int layerMashNavMesh = Layers.Mask(Layers.MovableGround, Layers.CalcHeight, Layers.Cull1, Layers.Cull2, Layers.Cull3, Layers.Cull4, Layers.Cull5);
    Camera cam = null!;

    public Transform? camTarget;

    /// <summary>Metres per frame.</summary>
    public float moveSpeed = 0.1f;

    public void EachFrame()
    {
        var step = Vector3.Zero;
        if (InputAxes.IsHeld(Key.R))
        {
            step += Vector3.UnitY * moveSpeed;
            Translate(step);
        }
        if (InputAxes.IsHeld(Key.F))
        {
            step -= Vector3.UnitY * moveSpeed;
            Translate(step);
        }
        step += new Vector3(InputAxes.Get("Horizontal"), 0, InputAxes.Get("Vertical")) * moveSpeed;
        // If the camera is tilted, R and F also move the object horizontally.
        Translate(cam.Transform.TransformDirection(step) with { Y = 0 });
    }

    [PublicAPI]
    public bool GetMovableGroundPos(Vector3 point, ref Vector3 dest)
    {
        // The ray covers heights from 20 down to -20. A hit at 3 gives 3.001; on a miss, dest
        // keeps its own height but still takes the point's X and Z, so callers must set dest.Y
        // first.
        var isHit = PhysicsQueries.Ray(point with { Y = 20 }, -Vector3.UnitY, 40, layerMashNavMesh, out var hit);
        dest = point with { Y = isHit ? hit.Point.Y + 0.001f : dest.Y };
        return isHit;
    }

    protected override void OnStart()
    {
        cam = Camera.Main is { } main ? main : new SceneObject("Camera") { Tag = "MainCamera" }.AddComponent<Camera>();
        // The target is read just once, so camTarget must be set before OnStart.
        cam.Object.AddComponent<TestCameraFollowTarget>().target = camTarget != null ? camTarget : Transform;
    }

    void Translate(Vector3 step) => Transform.Position += Transform.TransformDirection(step);
}
