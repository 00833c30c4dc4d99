using System.Numerics;

namespace VYRShareLib;

// Flights. A route is a series of curves. Its anchors are the points 1, 4, 7 and so on, with two control points in between. The first and the last point
// are outer handles, which are never reached.
public partial class Locomotion
{
    const int PointsOfCurve = 3, LeastPoints = 6;
    const float WiderReach = 30f;

    public int flightId { get; private set; }

    /// <summary>Offset that separates characters on the same route. It grows from 0 during the flight.</summary>
    public Vector3 flightRndPos;

    /// <summary>Added to every height, so that a flight with an offset still ends on the ground.</summary>
    public float rndHeight;

    List<Vector3> flightVectorPath = [];
    List<float> flightTimePath = [];

    int idxEndStep, idxLastStep;

    /// <summary>Index of the current curve's first anchor.</summary>
    public int idxPrevStep { get; private set; }
    public int idxNextStep { get; private set; }

    public float timeElapsedInPath { get; private set; }
    public float timeTotalPath { get; private set; }
    public int FlightPointCount => flightVectorPath.Count;

    /// <summary>Starts a flight on a route of the zone.</summary>
    /// <param name="flightRndPos">Offset that separates characters on the same route.</param>
    /// <param name="timeElapsed">Seconds since the start of the flight, for a character that is already in the air.</param>
    /// <param name="isCalcForward">Whether to face the direction of flight. Only kept for the owner of this object.</param>
    public ePathfindResult MoveFlight(int zoneId, int pathId, Vector3 flightRndPos, float timeElapsed, bool isCalcForward)
    {
        if (DataManager.Instance.loaderFlightPath is not { } routes || !routes.GetFlightPath(zoneId, pathId, out var route))
            return ePathfindResult.Fail;
        flightVectorPath = route.vectorPath;
        flightTimePath = route.timePath;
        this.flightRndPos = flightRndPos;
        if (StartFlight(timeElapsed) != ePathfindResult.Success)
            return ePathfindResult.Fail;
        flightId = pathId;
        this.isCalcForward = isCalcForward;
        return ePathfindResult.Success;
    }

    /// <summary>Ends the flight at once, at the end of the route.</summary>
    public void SkipFlight()
    {
        if (IsFlight)
            Update(dt: float.MaxValue, spd: 1, nearLocomotions: null);
    }

    public void ClearFlight()
    {
        flightId = 0;
        idxPrevStep = idxEndStep = idxNextStep = 0;
        idxStartStep = -1; // no step has begun
        stepStartPos = stepEndPos = flightRndPos = Vector3.Zero;
        timeElapsedInPath = timeForStep = timeElapsedInStep = 0;
    }

    ePathfindResult StartFlight(float timeElapsed)
    {
        var count = flightVectorPath.Count;
        if (count < LeastPoints || count % PointsOfCurve != 0 || flightTimePath.Count != count)
            return ePathfindResult.PathIsNull;
        speedLast = 1;
        timeTotalPath = CalcTimeFullPath();
        // Not >=, which would accept NaN.
        if (!(timeElapsed < timeTotalPath))
            return ePathfindResult.Fail;
        timeElapsedInStep = timeElapsedInPath = MathF.Max(0, timeElapsed);
        // The character waits at the first anchor, which has index 1, so all points of its curve are that anchor. The first curve begins when
        // UpdateFlight adds PointsOfCurve to idxPrevStep, which makes it 1.
        timeForStep = flightTimePath[0] == 0 ? 0.0001f : flightTimePath[0];
        idxPrevStep = -2;
        idxStartStep = idxEndStep = idxNextStep = 1;
        idxLastStep = count - 2;
        var offset = GetFlightPointWeight(current: 0, count, flightRndPos);
        Position = stepStartPos = flightVectorPath[1] + offset;
        var ahead = AstarSplines.CubicBezier(flightVectorPath[1], flightVectorPath[2], flightVectorPath[3], flightVectorPath[4], t: 0.01f) + offset;
        var direction = (ahead - Position).Flat();
        FlightForward = direction.Equal(Vector3.Zero, Epsilon) ? FlightForward : direction.Normalized();
        state = eState.Move;
        return ePathfindResult.Success;
    }

    float CalcTimeFullPath()
    {
        float total = 0;
        foreach (var time in flightTimePath)
            total += time;
        return total / speedLast; // in flight, speedLast is a factor and always 1
    }

    bool UpdateFlight(float dt)
    {
        timeElapsedInPath += dt;
        timeElapsedInStep += dt;
        while (timeElapsedInStep > timeForStep)
        {
            // A curve leads from the anchor idxPrevStep to the anchor idxNextStep. The two points in between are its control points.
            idxPrevStep += PointsOfCurve;
            idxStartStep = idxPrevStep + 1;
            idxEndStep = idxPrevStep + 2;
            idxNextStep = idxPrevStep + 3;
            if (idxPrevStep > idxLastStep)
            {
                Land();
                return false;
            }
            timeElapsedInStep -= timeForStep;
            timeForStep = flightTimePath[idxStartStep];
            // No curve starts at the last anchor: the character waits there for the last seconds of flightTimePath.
            if (idxPrevStep == idxLastStep)
                idxStartStep = idxEndStep = idxNextStep = idxPrevStep;
        }
        // While the character waits at the first anchor, idxPrevStep is -2 and the other indices are 1, as StartFlight has set them.
        var anchor = Math.Max(idxPrevStep, 1);
        var onRoute = AstarSplines.CubicBezier(flightVectorPath[anchor], flightVectorPath[idxStartStep], flightVectorPath[idxEndStep],
            flightVectorPath[idxNextStep], StepProgress);
        Position = onRoute + GetFlightPointWeight(timeElapsedInPath, timeTotalPath, flightRndPos);
        notify?.Invoke(this, force: false);
        return true;
    }

    /// <summary>Puts the character on the navmesh near the end of the route. If there is none, it stands right below the end.</summary>
    void Land()
    {
        var end = flightVectorPath[idxLastStep] + flightRndPos;
        if (!MakeNNInfo(out var ground, end, GroundReach, isWalk: true))
        {
            VYRLog.PathError("UpdateBezier 도착시 navMesh를 찾지 못함");
            if (!MakeNNInfo(out ground, end, WiderReach, isWalk: true))
                VYRLog.PathError("UpdateBezier 도착시 navMesh를 30미터로도 못찾음");
        }
        // If it finds no navmesh, MakeNNInfo returns the searched position at height 0.
        SetPosition(ground, Forward);
        notify?.Invoke(this, force: true);
        ClearFlight();
    }

    /// <summary>Returns the offset from the route after a part of the flight. It grows fast at first.</summary>
    public Vector3 GetFlightPointWeight(float current, float count, Vector3 pos)
    {
        var weight = MathF.Log10(current / count * 9 + 1);
        return new Vector3(pos.X * weight, rndHeight, pos.Z * weight);
    }
}
