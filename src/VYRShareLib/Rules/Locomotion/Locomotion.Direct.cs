using System.Numerics;

namespace VYRShareLib;

// Movement without a path: by joystick, and to the reported positions of remote characters.
public partial class Locomotion
{
    /// <summary>A reported position that is nearer than this only turns the character.</summary>
    const float LeastStep = 0.2f;

    Vector3 dirDirection;
    Vector3 destForward;

    /// <summary>Whether the character stops at the reported position.</summary>
    bool isStop;

    /// <summary>Moves in a direction until the next order. During a detour, does nothing and returns Success.</summary>
    /// <param name="spd">Fails if it is 0. The speed itself is given to each <see cref="Update"/>.</param>
    /// <param name="nearLocomotions">Not used.</param>
    public ePathfindResult MoveDirectional(Vector3 dir, float spd, List<ICharacterAi>? nearLocomotions)
    {
        if (state == eState.Detour)
            return ePathfindResult.Success;
        if (spd == 0)
            return ePathfindResult.Fail;
        if (IsFlight)
            return ePathfindResult.Duplicated; // the flight is a move already, and continues
        Forward = dir;
        pathfindMethod = ePathfindMethod.Directional;
        state = eState.Move;
        dirDirection = dirDetour = Forward; // unlike dir, Forward has length 1
        return ePathfindResult.Success;
    }

    void UpdateDirectional(float dt, float spd, List<ICharacterAi>? near)
    {
        if (spd == 0 || !FindStep(dirDirection, spd, dt, out var target))
            return;
        if (CheckMoveCollision(out _, out var evade, dirDirection, spd, dt, near))
        {
            var canEvade = FindStep(evade, spd, dt, out target) && !CheckMoveCollision(out _, out _, evade, spd, dt, near);
            if (canEvade)
            {
                dirDirection = evade;
            }
            else
            {
                // Moves on between the other characters, but slower.
                spd *= SqueezeRate;
                if (!FindStep(dirDirection, spd, dt, out target))
                    return;
            }
        }
        // A step that slides along a wall also moves away from it, and may become too long.
        var step = target - Position;
        Position += step.Normalized() * MathF.Min(step.Length(), dt * spd);
        notify?.Invoke(this, force: false);
    }

    /// <summary>Finds the point on the navmesh that the character reaches in <paramref name="dt"/> seconds. False if it cannot move.</summary>
    bool FindStep(Vector3 direction, float spd, float dt, out Vector3 target)
    {
        target = Position + direction * spd * dt;
        debugDest = target;
        return BuildPath(ePathfindMethod.Directional, ref target, shortenPath: 0).IsOK();
    }

    /// <summary>Moves to a reported position. False if the speed is 0, or if the character already stands still there.</summary>
    /// <param name="stop">Whether the character stops there and turns to the reported direction.</param>
    public bool MoveSimpleStraight(VYRVector toPos, float spd, bool stop)
    {
        if (spd <= 0)
            return false;
        destination = debugDest = stepEndPos = (Vector3)toPos;
        isStop = stop;
        destForward = toPos.GetFoward();
        stepStartPos = Position;
        var distance = destination.Distance2D(Position);
        if (distance < LeastStep)
        {
            // A move that is under way continues to the new stepEndPos, in its remaining time.
            Forward = destForward;
            return IsMoving;
        }
        Forward = destination - Position;
        timeForStep = MathF.Min(TickSimpleStraight, distance / spd); // arrives before the next report, if necessary faster than spd
        timeElapsedInStep = 0;
        speedLast = spd;
        pathfindMethod = ePathfindMethod.SimpleStraight;
        state = eState.Move;
        return true;
    }

    /// <summary>Moves one frame. At the reported position the character waits for the next report, up to <see cref="TickSimpleStraight"/> seconds.</summary>
    bool UpdateSimpleStraight(float dt, float spd)
    {
        timeElapsedInStep += dt;
        if (timeElapsedInStep < timeForStep)
        {
            Position = LerpPosition(stepStartPos, stepEndPos, StepProgress);
            return true;
        }
        Position = stepEndPos;
        if (timeElapsedInStep - timeForStep > TickSimpleStraight)
            isStop = true;
        if (!isStop)
            return true;
        Forward = destForward;
        Stop(isNotify: false);
        return false;
    }
}
