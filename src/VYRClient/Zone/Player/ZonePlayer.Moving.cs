using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Starts and stops the character's movement, and reports it to the server.
public partial class ZonePlayer
{
    /// <summary>Minimum seconds between unforced movement reports to the server.</summary>
    const float ReportSeconds = 0.3f;

    readonly CS_MovePath movePacket = new();
    float lastPacketBuildTime, timeJump;
    int _stepCount;

    /// <param name="isUpdateForward">not used, because the character always faces the direction in which it moves</param>
    public bool MoveDest(Vector3 dest, ePathfindMethod method, bool isUpdateForward)
    {
        var followsRoads = method == ePathfindMethod.PathFindByLinePath;
        if (!followsRoads)
            HidePath();
        var isShocked = Own.Model != null && Own.Model.cooldownShock > 0;
        if (isShocked || !Ai.CanMove())
            return false;
        var result = Locomotion.Move(method, dest, Ai.GetMoveSpeed(), ZoneManager.Instance.ChracterAiList, calcForward: true);
        if (!result.IsOK())
            return false;
        Own.AnimateMove(Ai.GetMoveSpeed());
        if (followsRoads)
            PathFindingManager.Instance.ShowPath(Locomotion, dest);
        return true;
    }

    /// <param name="bSendPacket">true to report the stop of a moving character to the server, false to report nothing</param>
    /// <returns>always true</returns>
    public bool MoveStop(bool bSendPacket)
    {
        HidePath();
        if (PC == null)
            return true;
        PC.AnimateMove(0);
        Locomotion.Stop(bSendPacket);
        return true;
    }

    /// <summary>Plays the footsteps of the player's character or its mount.</summary>
    void PlayStepSound()
    {
        ModelBase? model = Own.rideModel != null ? Own.rideModel : Own.Model;
        var count = model != null ? model.StepCount : 0;
        // The first step makes no sound, because that foot is already on the ground.
        if (count > 1 && count != _stepCount)
        {
            var isOnGrass = Vegetation.IsGreen(Own.Transform.Position);
            EffectManager.PlayEffect((int)(isOnGrass ? EffectManager.eEffectId.StepOnGrass : EffectManager.eEffectId.StepOnStone));
        }
        _stepCount = count;
    }

    /// <summary>Returns the point of the navmesh nearest to a position, or null if none is within <see cref="GroundReach"/>.</summary>
    public Vector3? GetMoveablePosition(Vector3 point)
    {
        if (PathFindManager.Instance.GetNavMesh(SceneLoader.Instance.enterZoneId) is not { } navmesh)
            return null;
        return navmesh.GetNearest(point, out var nearest, Locomotion.authBitBundle, walk: true, GroundReach) ? nearest.clampedPosition : null;
    }

    /// <summary>Runs when the jump animation of the character or its mount begins.</summary>
    public void SendJump()
    {
        timeJump = Clock.Time;
        // Starts JumpPause here, because CommandJump has no effect while an attack animation plays.
        lastTimejump = Clock.Time;
        // Only reports the jump to the server, without moving the character.
        Locomotion.Jump();
    }

    /// <summary>Reports the landing of a jump on the spot. A moving character reports its position anyway.</summary>
    public void SendJumpEnd()
    {
        // Reports the landing if the character stands still. Despite its name, Jump only sends a report.
        if (Locomotion.IsStop)
            Locomotion.Jump();
    }

    void LocomotionHandler(Locomotion locomotion, bool forced)
    {
        if (!forced && Clock.Time - lastPacketBuildTime < ReportSeconds)
            return;
        lastPacketBuildTime = Clock.Time;
        // During a flight, a forced report means that the character has landed.
        if (locomotion.IsFlight && forced)
        {
            // With skipPacket, CS_BuyFlightTicket reports the landing instead of buying a ticket.
            SendPacket(new CS_BuyFlightTicket { skipPacket = true });
            GameManager.Instance.FlushMemory(soft: false);
        }
        var isJump = timeJump != 0 && Clock.Time - timeJump < ReportSeconds;
        var hasMoved = locomotion.MakeMovePath(movePacket.movePath, isJump, bNodeIndex: true);
        if (hasMoved)
            SendPacket(movePacket);
        timeJump = 0;
    }

    static void HidePath()
    {
        if (PathFindingManager.IsInstall && PathFindingManager.Instance.IsRunning)
            PathFindingManager.Instance.ShowPath(locomotion: null, dest: Vector3.Zero);
    }
}
