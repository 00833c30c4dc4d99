using System.Numerics;

namespace Engine;

/// <summary>Turns a bone, usually the head, from where the animation has it towards the camera.</summary>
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
        var camera = Camera.Main;
        if (Weight <= 0 || camera == null) return;
        if (_bone == null)
        {
            var found = Object.FindDeep(Bone);
            if (found == null) return;
            _bone = found.Transform;
        }
        var wanted = Vector3.Normalize(camera.Transform.Position - _bone.Position);
        var forward = _bone.Forward;
        var angle = MathF.Acos(Math.Clamp(Vector3.Dot(forward, wanted), -1, 1));
        var share = Weight * Math.Clamp((1.5f * Reach - angle * RadiansToDegrees) / (0.5f * Reach), 0, 1);
        var axis = Vector3.Cross(forward, wanted);
        if (share <= 0 || axis.LengthSquared() < 1e-8f) return;
        _bone.Rotation = Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), angle * share) * _bone.Rotation;
    }
}
