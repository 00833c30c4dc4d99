using System.Numerics;

namespace VYRShareLib;

// Movement reports to the server.
public partial class Locomotion
{
    /// <summary>Fills a movement report. False if nothing has changed since the last one.</summary>
    /// <param name="bNodeIndex">Whether to add the index of the navmesh node.</param>
    public bool MakeMovePath(MovePath movepath, bool isJump, bool bNodeIndex)
    {
        if (IsFlight)
            return MakeFlightPacket(movepath);
        var type = IsMoving ? eMoveType.Move : eMoveType.Stop;
        return MakeMovePath(movepath, isJump ? eMoveType.Jump : type, Position, Forward, bNodeIndex);
    }

    /// <summary>Fills a movement report. False for a Move to the same destination as in the last report.</summary>
    /// <param name="bNodeIndex">Whether to add the index of the navmesh node.</param>
    public bool MakeMovePath(MovePath movepath, eMoveType mt, Vector3 pos, Vector3 forward, bool bNodeIndex)
    {
        movepath.Clear();
        movepath.moveType = mt;
        var nodeIndex = 0;
        if (bNodeIndex && MakeNNInfo(out var nearest, pos, GroundReach, isWalk: true))
            nodeIndex = nearest.node!.nodeIndex;
        movepath.dest = new VYRVector(pos, forward.GetAngle(), nodeIndex);
        if (mt == eMoveType.Move && movepath.dest.Equals(lastMoveDest))
            return false;
        lastMoveDest = movepath.dest;
        movepath.zId = zId;
        return true;
    }

    /// <summary>Fills the report of a flight. Always returns true.</summary>
    public bool MakeFlightPacket(MovePath movepath)
    {
        movepath.Clear();
        movepath.zId = zId;
        movepath.flightId = flightId;
        movepath.processingTime = timeElapsedInPath;
        movepath.moveType = eMoveType.Move;
        movepath.flightRndPos = new VYRVector(flightRndPos, angle: 0, nodeIndex: -1);
        return true;
    }
}
