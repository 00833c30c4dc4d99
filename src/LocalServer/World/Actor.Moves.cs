using System.Numerics;
using VYRShareLib;

namespace LocalServer;

// Where an actor is and goes. Clients walk straight to each point that they are told, so they get near ones.
public sealed partial class Actor
{
    /// <summary>Seconds that it still stands before it roams on.</summary>
    internal double Rest { get; set; }

    /// <summary>The points of its round that it goes to next and came from.</summary>
    internal (short Next, short Last) Round { get; set; } = (0, -1);

    /// <summary>The metres that a player may still go, and when they were counted.</summary>
    internal (float Metres, double At) Leeway { get; set; }

    const float TellEvery = 0.25f, TellAhead = 0.4f;

    /// <summary>Players report in every frame.</summary>
    const float PassOnEvery = 0.1f;

    readonly List<NNInfo> _way = [];
    int _corner;
    double _toldAt = double.MinValue;
    bool _hasUntoldReport;
    eMoveType _reported;

    /// <summary>On the ground, at height 0.</summary>
    public Vector3 Position { get; private set; }

    /// <summary>Degrees, clockwise from the north.</summary>
    public float Angle { get; set; }

    /// <summary>Where it came into the zone.</summary>
    public Vector3 Home { get; set; }

    /// <summary>Place and facing as messages carry them.</summary>
    public VYRVector Spot => new(Position, Angle, 0);

    /// <summary>Whether it follows a way that <see cref="WalkTo"/> found.</summary>
    public bool IsWalking => _corner < _way.Count;

    /// <summary>Where it will stand, as far as it knows.</summary>
    public Vector3 Goal => IsWalking ? _way[^1].clampedPosition.Flat() : Position;

    internal MovePath Path { get; } = new();
    internal bool HasMoved { get; private set; }
    internal bool HasJumped { get; private set; }
    internal bool IsUnderWay => IsWalking || Path.IsFlight();

    /// <summary>Walks there around what is in the way, at its speed. False, and it goes on as before, when there is no way.</summary>
    /// <param name="stopBefore">How far before the goal to stop.</param>
    public bool WalkTo(Vector3 goal, float stopBefore = 0)
    {
        if (!Zone.Ground.FindWay(Position, goal, stopBefore, _way))
            return false;
        _corner = 1;
        TellWay();
        return true;
    }

    public void Stop()
    {
        if (!IsWalking)
            return;
        _way.Clear();
        Tell(eMoveType.Stop, Position);
    }

    public void Face(Vector3 target)
    {
        var way = target - Position;
        if (way.X != 0 || way.Z != 0)
            Angle = (float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)) + 360) % 360;
    }

    /// <summary>Takes a new place of which clients know already, as after a dash or a push.</summary>
    public void Shift(Vector3 position)
    {
        _way.Clear();
        _hasUntoldReport = HasMoved = false;
        Position = position.Flat();
    }

    /// <summary>Puts it elsewhere at once, and has viewers told of it anew. A player is put by <see cref="Travel"/>.</summary>
    public void Put(Vector3 position, float angle)
    {
        Shift(position);
        Angle = angle;
        Route = null;
        Path.flightId = 0;
        Path.processingTime = 0;
        HasJumped = true;
    }

    /// <summary>Takes a move that the player's client has made.</summary>
    internal void Follow(VYRVector spot, eMoveType type)
    {
        // A jump must not get lost under the next report of the same step.
        var isJumping = HasMoved && Path.IsJump();
        _way.Clear();
        Position = ((Vector3)spot).Flat();
        Angle = spot.angle;
        _hasUntoldReport = true;
        if (type != eMoveType.Move && !(isJumping && type == eMoveType.Stop))
            Tell(type, Position);
        _reported = type == eMoveType.Stop ? eMoveType.Stop : eMoveType.Move;
    }

    internal void Step(float seconds)
    {
        if (IsWalking)
            Walk(seconds);
        else if (_hasUntoldReport && !HasMoved && Zone.Now - _toldAt >= PassOnEvery)
            Tell(_reported, Position);
    }

    void Walk(float seconds)
    {
        if (!Ai.CanMove())
        {
            Stop();
            return;
        }
        var corner = _corner;
        var left = Record.moveSpeed * seconds;
        while (IsWalking)
        {
            var next = _way[_corner].clampedPosition;
            var distance = Vector3.Distance(Position, next);
            Face(next);
            if (distance > left)
            {
                Position += (next - Position) * (left / distance);
                break;
            }
            (Position, left) = (next, left - distance);
            _corner++;
        }
        if (!IsWalking)
            Tell(eMoveType.Stop, Position);
        else if (corner != _corner || Zone.Now - _toldAt >= TellEvery)
            TellWay();
    }

    void TellWay()
    {
        var next = _way[_corner].clampedPosition;
        var distance = Vector3.Distance(Position, next);
        var ahead = Record.moveSpeed * TellAhead;
        Face(next);
        if (distance > ahead)
            Tell(eMoveType.Move, Position + (next - Position) * (ahead / distance));
        else
            Tell(_corner == _way.Count - 1 ? eMoveType.Stop : eMoveType.Move, next);
    }

    void Tell(eMoveType type, Vector3 goal)
    {
        Path.moveType = type;
        Path.dest = new VYRVector(goal, Angle, 0);
        _toldAt = Zone.Now;
        _hasUntoldReport = false;
        HasMoved = true;
    }
}
