using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Marks the path to the player's destination.</summary>
public partial class PathFindingManager : SingletonComponent<PathFindingManager>
{
    const string StepMarker = "Effect/ETC/FX_Quest_MovePoint01", EndMarker = "Effect/ETC/FX_Quest_MoveEndPoint01";

    /// <summary>Metres between two markers.</summary>
    public float stepDist = 4;

    /// <summary>Seconds between two updates of the path markers; 0 updates them every frame.</summary>
    public float updateTimer;

    public int nDrawPoint = 10;

    /// <summary>Metres between the character and the marked path beyond which a new path is calculated.</summary>
    public float recalcualteDist = 5;

    /// <summary>Metres that the pet runs ahead of the character on the marked path.</summary>
    public float nFrontDist = 10;

    /// <summary>Metres before a corner at which the marked path starts to turn.</summary>
    public float radius = 5;

    /// <summary>Id of the effect that the pet plays along the marked path.</summary>
    public int effectId = 47370;

    public Vector3 dest;

    /// <summary>Position to which the pet runs while a path is marked.</summary>
    public Vector3 frontPos;

    /// <summary>Locomotion of the character whose path is marked, or null.</summary>
    public Locomotion? targetLocomotion;

    /// <summary>Whether the option to show path markers is on.</summary>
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

    /// <summary>Marks the path to <paramref name="dest"/> if <see cref="enableShowPath"/> is set. Removes the markers if <paramref name="locomotion"/> is null.</summary>
    public void ShowPath(Locomotion? locomotion, Vector3 dest)
    {
        if (locomotion == null)
        {
            targetLocomotion = null;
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

    void HidePath() => ShowPath(locomotion: null, dest: Vector3.Zero);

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
