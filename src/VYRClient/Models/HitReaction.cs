using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Pushes back the trunk of a model that is hit, without changing the model's position.</summary>
public sealed class HitReaction : Component, ILateFrame
{
    /// <summary>Stiffness of the trunk's spring. The trunk leans farthest after 1 / <see cref="Stiffness"/> seconds.</summary>
    const float Stiffness = 15;
    const float MaxMetres = 0.34f, LeanPerMetre = 1.2f, StillMetres = 0.004f;

    Transform _trunk = null!;
    Vector3 _offset, _speed, _restPosition, _shownPosition;
    Quaternion _restRotation, _shownRotation;

    /// <param name="direction">direction of the hit, in world space</param>
    /// <param name="metres">metres by which a model of human size is pushed; larger models are pushed less</param>
    public static void Play(ModelController figure, Vector3 direction, float metres)
    {
        direction.Y = 0;
        if (!figure.Object.ActiveInHierarchy || direction == Vector3.Zero || FindTrunk(figure) is not { } trunk)
            return;
        var hitReaction = figure.Object.GetOrAdd<HitReaction>();
        hitReaction._trunk = trunk;
        // Pushes the trunk. The factor Stiffness * e makes metres the largest offset.
        hitReaction._speed += Vector3.Normalize(direction) * (metres * Stiffness * MathF.E / MathF.Max(1, figure.GetModelSize()));
        hitReaction.Enabled = true;
    }

    public void LateFrame()
    {
        StepSpring(Clock.Delta);
        UpdateRestPose();
        if (_offset.Length() + _speed.Length() / Stiffness < StillMetres)
        {
            Enabled = false; // OnDisabled restores the rest pose
            return;
        }
        var parent = _trunk.Parent!;
        var offset = Vector3.Transform(_offset, Quaternion.Inverse(parent.Rotation));
        var lean = LeanOf(offset);
        _shownPosition = Vector3.Transform(_restPosition, lean) + offset / parent.WorldScale.Y;
        _shownRotation = lean * _restRotation;
        _trunk.SetLocal(_shownPosition, _shownRotation, _trunk.LocalScale);
    }

    protected override void OnDisabled()
    {
        if (_trunk != null)
        {
            // Updates the rest pose, because the animator may have moved the trunk since the last frame.
            UpdateRestPose();
            _trunk.SetLocal(_restPosition, _restRotation, _trunk.LocalScale);
        }
        _offset = _speed = default;
    }

    static Quaternion LeanOf(Vector3 horizontalOffset)
    {
        var metres = horizontalOffset.Length();
        if (metres == 0)
            return Quaternion.Identity;
        var axis = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, horizontalOffset));
        return Quaternion.CreateFromAxisAngle(axis, metres * LeanPerMetre);
    }

    static Transform? FindTrunk(ModelController figure)
    {
        var root = figure.FindBone(eCacheBoneType.Root);
        var trunk = figure.FindBone(eCacheBoneType.Body);
        while (trunk != null && trunk.Parent != root)
            trunk = trunk.Parent;
        return root != null && trunk != null ? trunk : null;
    }

    /// <summary>Advances a critically damped spring. Uses the exact solution, which is also stable in long frames.</summary>
    void StepSpring(float seconds)
    {
        var pull = _speed + _offset * Stiffness;
        var left = MathF.Exp(-Stiffness * seconds);
        _offset = (_offset + pull * seconds) * left;
        _speed = (_speed - pull * (Stiffness * seconds)) * left;
        var metres = _offset.Length();
        if (metres > MaxMetres)
            _offset *= MaxMetres / metres;
    }

    /// <summary>Stores the trunk's pose without the hit reaction, if the animator has moved the trunk.</summary>
    void UpdateRestPose()
    {
        var isAnimated = _trunk.LocalPosition != _shownPosition || _trunk.LocalRotation != _shownRotation;
        if (!isAnimated)
            return;
        _restPosition = _trunk.LocalPosition;
        _restRotation = _trunk.LocalRotation;
    }
}
