using Engine;

namespace VYRClient;

/// <summary>Forces an object's level of detail to fit the quality from <see cref="UpdateQuality"/>.</summary>
public class LODController : Component
{
    static readonly Dictionary<int, LODController> controllerList = [];
    static GameConfig.eGameQuality lodQuality = GameConfig.eGameQuality.Normal;

    public LodGroup? lod;

    public int count { get; private set; } = 1;
    public float size { get; private set; } = 1;

    public static void UpdateQuality(GameConfig.eGameQuality quality)
    {
        lodQuality = quality;
        foreach (var controller in controllerList.Values)
            controller.ApplyQuality();
    }

    protected override void OnWake()
    {
        if (lod == null)
            lod = GetComponent<LodGroup>();
        if (lod != null)
        {
            lod.Enabled = true;
            count = lod.Levels.Length;
            size = lod.Size;
            // Activates the objects of all levels, because the LodGroup can only show active objects.
            foreach (var renderer in lod.Levels.SelectMany(static level => level.Renderers))
            {
                if (renderer != null)
                    renderer.Object.SetActive(true);
            }
        }
        controllerList[Object.InstanceId] = this;
        ApplyQuality();
    }

    protected override void OnDestroyed() => controllerList.Remove(Object.InstanceId);

    /// <summary>Forces the level that fits <see cref="lodQuality"/>, or lets the distance select it. Needs at least <see cref="ModelBase.MAX_LODS"/> levels.</summary>
    void ApplyQuality()
    {
        if (lod != null && count >= ModelBase.MAX_LODS)
            // Forces the level for lodQuality. With three levels, VeryHigh gives -1, so that the distance selects the level.
            lod.Force(Math.Min(count + 1 - (int)lodQuality, count - 2));
    }
}
