using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows the way to the place that the player has chosen, and to developers where the server sees everybody.</summary>
public partial class PathFindingManager : SingletonComponent<PathFindingManager>
{
    const string StepMarker = "Effect/ETC/FX_Quest_MovePoint01", EndMarker = "Effect/ETC/FX_Quest_MoveEndPoint01";

    /// <summary>The distance between two markers.</summary>
    public float stepDist = 4;

    /// <summary>Seconds between two looks at the trail; 0 looks every frame.</summary>
    public float updateTimer;

    public int nDrawPoint = 10;

    /// <summary>Farther from the trail the character gets a new one.</summary>
    public float recalcualteDist = 5;

    /// <summary>How far ahead the pet runs.</summary>
    public float nFrontDist = 10;

    /// <summary>How far from a corner the way begins to turn.</summary>
    public float radius = 5;

    /// <summary>What the pet plays along the way.</summary>
    public int effectId = 47370;

    public Vector3 dest;

    /// <summary>Where the pet runs to while a way is shown.</summary>
    public Vector3 frontPos;

    /// <summary>Whose way is shown; none while there is none.</summary>
    public Locomotion? targetLocomotion;

    /// <summary>The player's own choice.</summary>
    public bool enableShowPath;

    Coroutine? CoDrawPath;

    public bool IsRunning => targetLocomotion != null;

    protected override void OnEnabled()
    {
        if (GameConfig.Account is { } account)
            enableShowPath = account.clientSave.showPathfindEffect;
    }

    protected override void Dispose(bool disposing)
    {
        StopAllCoroutines();
        targetLocomotion = null;
    }

    /// <summary>Shows the way of a character; without one, nothing any more.</summary>
    public void ShowPath(Locomotion? locomotion, Vector3 dest)
    {
        if (locomotion == null)
        {
            targetLocomotion = null;
            if (CoDrawPath == null)
                return;
            ClearAllEffects();
            StopCoroutine(CoDrawPath);
            CoDrawPath = null;
        }
        else if (enableShowPath)
        {
            this.dest = dest;
            targetLocomotion = locomotion;
            StartDrawPath();
        }
    }

    void HidePath() => ShowPath(null, Vector3.Zero);

    public void StartDrawPath()
    {
        StopCoroutine(CoDrawPath);
        CoDrawPath = null;
        var hasPath = CreatePathPoint();
        if (hasPath)
            CoDrawPath = StartCoroutine(DrawPath());
        else
            HidePath();
    }

    public void PlayEffect(Vector3 pos)
    {
        if (effectId != 0)
            EffectManager.PlayEffect(effectId, pos);
    }
}
