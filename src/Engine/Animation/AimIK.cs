using System.Numerics;

namespace Engine;

/// <summary>Rotates a bone, usually the head, from its animated pose towards the camera. In a UI window it looks out of the screen.</summary>
public sealed class AimIK : Component, ILateFrame
{
    const float RadiansToDegrees = 180 / MathF.PI;

    Transform? _bone;

    /// <summary>Runs after the cameras have moved.</summary>
    public int LateOrder => 150;

    public string Bone { get; set; } = "Bip001 Head";
    /// <summary>Fraction of the angle by which the bone turns.</summary>
    public float Weight { get; set; } = 1;
    /// <summary>
    /// Largest angle to the target, in degrees, that gets the full <see cref="Weight"/>. From there the weight falls to 0 at 1.5 times this angle.
    /// </summary>
    public float Reach { get; set; } = 50;

    public void LateFrame()
    {
        var isInWindow = UICamera.ForLayer(Object.Layer) != null;
        var camera = Camera.Main;
        if (Weight <= 0 || (camera == null && !isInWindow))
            return;
        // Finds the bone again if a window has replaced the model.
        if (_bone == null || !_bone.IsUnder(Transform))
        {
            var found = Object.FindDeep(Bone);
            if (found == null)
                return;
            _bone = found.Transform;
        }
        var wanted = isInWindow ? -Vector3.UnitZ : Vector3.Normalize(camera!.Transform.Position - _bone.Position);
        var forward = _bone.Forward;
        var angle = MathF.Acos(Math.Clamp(Vector3.Dot(forward, wanted), -1, 1));
        // Reduces the weight between Reach and 1.5 times Reach.
        var share = Weight * Math.Clamp((1.5f * Reach - angle * RadiansToDegrees) / (0.5f * Reach), 0, 1);
        var axis = Vector3.Cross(forward, wanted);
        if (share <= 0 || axis.LengthSquared() < 1e-8f)
            return;
        _bone.Rotation = Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), angle * share) * _bone.Rotation;
    }
}
