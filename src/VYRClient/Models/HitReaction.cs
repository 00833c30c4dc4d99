using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>
/// Throws a figure back when it is struck and lets it swing up again. Only its trunk moves, over feet that stay where they are: for the game,
/// and for the name above it, nothing has happened.
/// </summary>
public sealed class HitReaction : Component, ILateFrame
{
    /// <summary>How fast it comes back. It is farthest after one part of a second in so many.</summary>
    const float Stiffness = 15;
    const float FarthestMetres = 0.34f, LeanPerMetre = 1.2f, AsGoodAsStill = 0.004f;

    Transform _trunk = null!;
    Vector3 _offset, _speed, _restPosition, _shownPosition;
    Quaternion _restRotation, _shownRotation;

    /// <param name="way">of the blow, in the world</param>
    /// <param name="metres">how far a figure of a man's size gives way; a larger one gives less</param>
    public static void Play(ModelController figure, Vector3 way, float metres)
    {
        way.Y = 0;
        if (!figure.Object.ActiveInHierarchy || way == Vector3.Zero || FindTrunk(figure) is not { } trunk)
            return;
        var hitReaction = figure.Object.GetOrAdd<HitReaction>();
        hitReaction._trunk = trunk;
        hitReaction._speed += Vector3.Normalize(way) * (metres * Stiffness * MathF.E / MathF.Max(1, figure.GetModelSize()));
        hitReaction.Enabled = true;
    }

    public void LateFrame()
    {
        Swing(Clock.Delta);
        FindRest();
        if (_offset.Length() + _speed.Length() / Stiffness < AsGoodAsStill)
        {
            Enabled = false;
            return;
        }
        var below = _trunk.Parent!;
        var way = Vector3.Transform(_offset, Quaternion.Inverse(below.Rotation));
        var metres = way.Length();
        var lean = metres == 0 ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way)), metres * LeanPerMetre);
        _shownPosition = Vector3.Transform(_restPosition, lean) + way / below.WorldScale.Y;
        _shownRotation = lean * _restRotation;
        _trunk.SetLocal(_shownPosition, _shownRotation, _trunk.LocalScale);
    }

    protected override void OnDisabled()
    {
        if (_trunk != null)
        {
            FindRest();
            _trunk.SetLocal(_restPosition, _restRotation, _trunk.LocalScale);
        }
        _offset = _speed = default;
    }

    static Transform? FindTrunk(ModelController figure)
    {
        var root = figure.FindBone(eCacheBoneType.Root);
        var trunk = figure.FindBone(eCacheBoneType.Body);
        while (trunk != null && trunk.Parent != root)
            trunk = trunk.Parent;
        return root != null && trunk != null ? trunk : null;
    }

    /// <summary>As a spring does that is held back just so much that it never swings past its rest, whatever the length of the frame.</summary>
    void Swing(float seconds)
    {
        var pull = _speed + _offset * Stiffness;
        var left = MathF.Exp(-Stiffness * seconds);
        _offset = (_offset + pull * seconds) * left;
        _speed = (_speed - pull * (Stiffness * seconds)) * left;
        if (_offset.Length() is > FarthestMetres and var metres)
            _offset *= FarthestMetres / metres;
    }

    /// <summary>The animator has moved the trunk since the last frame, unless it rests: then the trunk still is where it was pushed.</summary>
    void FindRest()
    {
        if (_trunk.LocalPosition != _shownPosition || _trunk.LocalRotation != _shownRotation)
            (_restPosition, _restRotation) = (_trunk.LocalPosition, _trunk.LocalRotation);
    }
}
