/*
 * Runs a best-first search from a start node to an end node, with the open nodes in the heap of
 * pathHandler. Prepare sets the nodes and points, Clear opens the start node and pops the first
 * candidate into currentR, and CalculateStep expands nodes from there. Clear must have returned
 * true before CalculateStep runs, because the loop uses currentR without a null check.
 */
using System.Numerics;

namespace VYRShareLib.Pathfinding;

/// <summary>A search between two points.</summary>
public class ABPath : Path
{
    /// <summary>
    /// Prepare replaces startPoint and endPoint with positions clamped to the navmesh, while the
    /// original points keep what was requested.
    /// </summary>
    public Vector3 originalStartPoint, originalEndPoint;
    public Vector3 startPoint, endPoint;

    public static ABPath Construct(Vector3 start, Vector3 end)
    {
        var path = new ABPath();
        // Must come before UpdateStartEnd, since the reset sets the points back to zero.
        path.OnReset();
        path.UpdateStartEnd(start, end);
        return path;
    }

    /// <summary>
    /// Sets points only: the nodes stay as they are until Prepare assigns them.
    /// </summary>
    public void UpdateStartEnd(Vector3 start, Vector3 end)
    {
        originalStartPoint = startPoint = start;
        originalEndPoint = endPoint = end;
        hTarget = (Int3)end;
    }

    /// <summary>
    /// A missing node is only logged here; Clear then returns false for it.
    /// </summary>
    public override void Prepare(NNInfo start, NNInfo end)
    {
        startPoint = start.clampedPosition;
        startNode = start.node;
        endPoint = end.clampedPosition;
        hTarget = (Int3)endPoint;
        endNode = hTargetNode = end.node;
        if (startNode == null && endNode == null)
            VYRLog.Debug("Couldn't find close nodes to the start point or the end point");
        else if (startNode == null)
            VYRLog.Debug("Couldn't find a close node to the start point");
        else if (endNode == null)
            VYRLog.Debug("Couldn't find a close node to the end point");
    }

    /// <summary>Clears the last search and begins the next one at the start node. False if it cannot begin.</summary>
    public override bool Clear()
    {
        base.Clear();
        if (startNode == null || endNode == null)
            return false;
        var first = pathHandler.GetPathNode(startNode);
        first.node = startNode;
        first.pathID = pathHandler.currentFlag;
        first.parent = null;
        first.cost = first.g = 0;
        first.h = (uint)CalculateHScore(startNode);
        // The start node is opened directly and not added to the heap here, so an empty heap
        // afterwards means that there is nowhere to go.
        startNode.Open(this, first, pathHandler);
        if (pathHandler.HeapEmpty())
        {
            VYRLog.Debug("No open points, the start node didn't open any nodes");
            return false;
        }
        currentR = pathHandler.PopNode(); // CalculateStep goes on there
        return true;
    }

    /// <summary>Searches for the goal. Gives up with Error if no open nodes are left, or after about <paramref name="targetTick"/> steps.</summary>
    public override PathCompleteState CalculateStep(int targetTick)
    {
        searchNodesForDebuging.Clear();
        var counter = 0;
        var state = PathCompleteState.Error;
        while (true)
        {
            var record = currentR!;
            // The goal counts as reached when it is popped, not when a neighbour opens it.
            if (record.node == endNode)
            {
                state = Trace(record) ? PathCompleteState.Complete : PathCompleteState.Error;
                break;
            }
            searchNodesForDebuging.Add(record.node!.nodeIndex);
            record.node.Open(this, record, pathHandler);
            if (pathHandler.HeapEmpty())
                break;
            currentR = pathHandler.PopNode();
            // Compared before counter rises: with targetTick 0, up to two nodes are opened and the
            // reported count is 1.
            if (counter > targetTick)
                break;
            counter++;
        }
        lastPathFindingCalculateStepCount = counter;
        return state;
    }

    public override void OnReset()
    {
        base.OnReset();
        startNode = endNode = null;
        originalStartPoint = originalEndPoint = startPoint = endPoint = Vector3.Zero;
        hTarget = Int3.zero;
    }
}
