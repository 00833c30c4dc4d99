using System.Numerics;

namespace Engine;

/// <summary>Turns a bone, usually the head, from where the animation has it towards the camera, or out of the window that shows it.</summary>
public sealed class AimIK : Component, ILateFrame
{
    const float RadiansToDegrees = 180 / MathF.PI;

    Transform? _bone;

    /// <summary>After the cameras have moved.</summary>
    public int LateOrder => 150;

    public string Bone { get; set; } = "Bip001 Head";
    /// <summary>The share of the way that the bone turns.</summary>
    public float Weight { get; set; } = 1;
    /// <summary>Who stands further aside is looked at less, and from half as far again not at all.</summary>
    public float Reach { get; set; } = 50;

    public void LateFrame()
    {
        var isInWindow = UICamera.ForLayer(Object.Layer) != null;
        var camera = Camera.Main;
        if (Weight <= 0 || (camera == null && !isInWindow))
            return;
        // A window gives back its model, and the next one has another head.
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
        var share = Weight * Math.Clamp((1.5f * Reach - angle * RadiansToDegrees) / (0.5f * Reach), 0, 1);
        var axis = Vector3.Cross(forward, wanted);
        if (share <= 0 || axis.LengthSquared() < 1e-8f)
            return;
        _bone.Rotation = Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), angle * share) * _bone.Rotation;
    }
}
