using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// The path on which the player's character walks, as dots and a flag.
public partial class CardMapZone
{
    const string spritePathPoint = "common_icon_map_pathPoint", spritePathEndPoint = "common_icon_map_pathPointEnd";
    const float drawPointDistance = 40, RedrawSeconds = 0.3f, GroundReach = 5;
    const int FlagPriority = 2;

    readonly List<NNInfo> path = [];
    readonly List<int> listPathPoint = [];
    Coroutine? RedrawPath;

    public void ClearPath() => ClearLayer(listPathPoint);

    public void StartRedrawPath()
    {
        StopRedrawPath();
        RedrawPath = IsActiveAndEnabled ? StartCoroutine(CoRedrawPath()) : null;
    }

    public void StopRedrawPath()
    {
        RedrawPath?.Stop();
        RedrawPath = null;
        ClearPath();
    }

    /// <summary>Draws the rest of the path on which the player's character is walking.</summary>
    public void UpdateAutoMove()
    {
        ClearPath();
        var walk = CurrentWalk();
        if (walk is not { CornerAhead: > 0 })
            return;
        var corner = walk.CornerAhead;
        var behind = walk.Corners[corner - 1].clampedPosition;
        var ahead = walk.Corners[corner].clampedPosition;
        var walked = 1 - walk.Position.Distance2D(ahead) / MathF.Max(behind.Distance2D(ahead), 0.01f);
        DrawPath(walk.Corners, corner, walked, addLastIcon: true);
    }

    /// <summary>Draws a path from its end, so that walking does not move the dots.</summary>
    /// <param name="passStep">index of the next corner</param>
    /// <param name="pass">fraction of the path's current segment that is already walked, 0 to 1</param>
    public void DrawPath(IReadOnlyList<NNInfo> path, int passStep, float pass, bool addLastIcon)
    {
        ClearPath();
        if (passStep == 0 || passStep >= path.Count || !ShowsOwnZone)
            return;
        var start = GetUIPositionOnMap(Vector3.Lerp(path[passStep - 1].clampedPosition, path[passStep].clampedPosition, pass));
        // Distance from the segment's start to the last dot, in canvas units.
        var distance = 0f;
        for (var corner = path.Count - 1; corner >= passStep; corner--)
        {
            var from = corner == passStep ? start : GetUIPositionOnMap(path[corner - 1].clampedPosition);
            var stretch = GetUIPositionOnMap(path[corner].clampedPosition) - from;
            distance += stretch.magnitude;
            while (distance > drawPointDistance)
            {
                distance -= drawPointDistance;
                var dot = from + (Point)(stretch.Normailze * distance);
                // Skips the dot at the start of the path, where the character's icon is.
                if (dot == start)
                    break;
                listPathPoint.Add(AddIconByUIPosition(dot, spritePathPoint).ID);
            }
        }
        if (addLastIcon)
            listPathPoint.Add(AddIcon(path[^1].clampedPosition, spritePathEndPoint, FlagPriority).ID);
    }

    /// <summary>Makes the player's character walk towards <paramref name="dest"/>, and draws the path.</summary>
    /// <returns>false if there is no path</returns>
    public bool GetFindPath(Vector3 dest)
    {
        ClearPath();
        if (ZonePlayer.OwnCharacter is not { } hero)
            return false;
        var paths = PathFindManager.Instance;
        var zoneId = SceneLoader.Instance.enterZoneId;
        var legs = hero.GetLocomotion();
        paths.GetNearest(zoneId, legs.Position, out var start, legs.authBitBundle, walk: true, GroundReach);
        paths.GetNearest(zoneId, dest, out var end, legs.authBitBundle, walk: true, GroundReach);
        var result = paths.CalculatePath(zoneId, start, end, legs.authBitBundle, path, shortenPath: 0);
        if (result != ePathfindResult.Success)
        {
            VYRLog.Warn($"{result}");
            return false;
        }
        ZonePlayer.Instance.CommandMove(eMoveMethod.AutoLong, path[^1].clampedPosition, auto: false);
        // Draws the whole path, because nothing of its first segment is walked yet.
        DrawPath(path, passStep: 1, pass: 0, addLastIcon: true);
        return true;
    }

    /// <summary>Returns the locomotion of the player's character, or null if it stands still.</summary>
    static Locomotion? CurrentWalk() => ZonePlayer.OwnCharacter is { } hero && hero.GetLocomotion() is { IsStop: false } legs ? legs : null;

    IEnumerator CoRedrawPath()
    {
        while (true)
        {
            yield return Waiters.Seconds(RedrawSeconds);
            UpdateAutoMove(); // draws the rest of the path
        }
    }
}
