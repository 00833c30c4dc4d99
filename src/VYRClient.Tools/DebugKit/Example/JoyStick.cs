using System.Numerics;
using Engine;
using M;
using VYRClient;

namespace Dowlit;

/// <summary>While held, moves the player left or right, depending on the pointer's side of the stick.</summary>
public class JoyStick : Component, IGuiPass, IFixedStep
{
    const float Reach = 100;

    public Player player = null!;
    public Transform stickContainer = null!;
    public float maxStickRotation = 50;

    bool _isDown;

    void IGuiPass.DrawGui()
    {
        if (Gui.WentDown && Camera.Main is { } camera)
        {
            var ray = camera.ScreenRay(Input.Pointer);
            _isDown = PhysicsQueries.Ray(ray.Origin, ray.Direction, Reach, mask: -1, out _);
        }
        _isDown &= Gui.IsDown;
    }

    void IFixedStep.FixedStep()
    {
        stickContainer.LocalRotation = Quaternion.Identity;
        if (!_isDown || Camera.Main is not { } camera)
            return;
        var position = MUtilEngine.ToLocalPosFromScreenPos(camera, Input.Pointer, Transform);
        Debug.WatchOnce("currentTouchPosition", position);
        player.Transform.LocalPosition += position.X >= 0 ? Vector3.UnitX : -Vector3.UnitX;
        // maxStickRotation also limits the offset, although it is an angle in degrees.
        var offset = Math.Clamp(-position.X, -maxStickRotation, maxStickRotation);
        stickContainer.LocalAngles = Vector3.UnitZ * (offset * maxStickRotation / 100);
    }
}
