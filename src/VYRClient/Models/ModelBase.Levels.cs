using System.Collections;
using Engine;

namespace VYRClient;

// Manages the levels of detail (LOD) of the model and its parts.
public partial class ModelBase
{
    public const int MAX_LODS = 3;

    /// <summary>Minimum height on the screen for each level of detail, as a fraction of the screen's height.</summary>
    public static readonly float[] LODScreens_character = [0.2f, 0.06f, 0];

    /// <summary>Model quality from the player's options, set only when the game starts or restarts.</summary>
    public static GameConfig.eGameQuality modelQuality = GameConfig.eGameQuality.High;

    readonly Dictionary<eModelPrefabType, Renderer?[]> loddict = [];
    LodGroup? mainLODGroup;
    LodLevel[] _fileLevels = [];

    public virtual float[] GetLODScreen() => LODScreens_character;

    /// <summary>Applies <see cref="modelQuality"/> to the level of detail of a part.</summary>
    /// <param name="type">not used</param>
    public void RegisterLOD(SceneObject? part, eModelPrefabType type)
    {
        if (part == null)
            return;
        var helper = part.GetComponent<ModelLODHelper>();
        var group = part.GetComponent<LodGroup>();
        if (helper != null)
            ShowOneLevel(helper, group);
        else if (group != null)
            LimitDetail(group);
    }

    static void LimitDetail(LodGroup group)
    {
        var level = ModelLODHelper.LevelOf(modelQuality);
        group.Force(level > 0 ? level : -1); // -1 lets the distance decide
    }

    /// <summary>Shows the level of detail for <see cref="modelQuality"/> at all distances.</summary>
    void ShowOneLevel(ModelLODHelper helper, LodGroup? group)
    {
        // Disables mainLODGroup, unless the model uses levels of detail from its own file.
        if (mainLODGroup != null && _fileLevels.Length == 0)
            mainLODGroup.Enabled = false;
        if (group != null)
            group.Enabled = false;
        helper.SetQuality(modelQuality);
    }

    /// <summary>Removes a part's levels of detail from those of the model.</summary>
    public void UnregiesterLOD(eModelPrefabType type)
    {
        if (!loddict.Remove(type) || mainLODGroup == null)
            return;
        mainLODGroup.Levels = BuildLevels();
        mainLODGroup.RecalculateBounds();
    }

    /// <summary>Makes a part change its level of detail together with the model.</summary>
    [PublicAPI]
    public void DynamicLOD(SceneObject part, eModelPrefabType type, ModelLODHelper helper)
    {
        loddict[type] = helper.LODRenderers;
        foreach (var child in part.Transform.Children)
        {
            // Activates lod1 and lod2 if mainLODGroup exists, because it shows only one of them at a time.
            if (Ends(child, "lod1") || Ends(child, "lod2"))
                child.Object.SetActive(mainLODGroup != null);
            else if (Ends(child, "lod3"))
                child.Object.SetActive(false);
        }
        // Adds the part's renderers to the model's levels of detail.
        TestRefreshLOD();

        static bool Ends(Transform child, string end) => child.Name.EndsWith(end, StringComparison.Ordinal);
    }

    /// <summary>Removes the levels of detail of attached parts. Keeps those from the model's own file.</summary>
    public void RemoveAllLOD()
    {
        if (mainLODGroup == null || loddict.Count == 0)
            return;
        loddict.Clear();
        mainLODGroup.Levels = BuildLevels();
    }

    /// <summary>Builds the levels of detail again, after a part or the thresholds have changed.</summary>
    [PublicAPI]
    public void TestRefreshLOD()
    {
        if (mainLODGroup == null)
            return;
        mainLODGroup.Levels = BuildLevels();
        if (IsActiveAndEnabled)
            StartCoroutine(CoRecalculateBounds(mainLODGroup));
    }

    /// <summary>Forces a level of detail, whatever the distance. 0 is the finest.</summary>
    public void ForceLOD(int level)
    {
        foreach (var group in Object.AllInChildren<LodGroup>(inactiveToo: true))
            group.Force(level);
    }

    void InitLOD()
    {
        mainLODGroup = GetComponent<LodGroup>();
        // Rebuilds the levels only if there are MAX_LODS, because BuildLevels always creates that number.
        if (mainLODGroup != null && mainLODGroup.Levels.Length == MAX_LODS)
        {
            _fileLevels = mainLODGroup.Levels;
            mainLODGroup.Levels = BuildLevels();
        }
        RegisterLOD(Object, eModelPrefabType.character);
    }

    LodLevel[] BuildLevels() => [.. GetLODScreen().Select((height, level) => new LodLevel(height, RenderersOf(level)))];

    Renderer?[] RenderersOf(int level)
    {
        var ofFile = _fileLevels.ElementAtOrDefault(level)?.Renderers ?? [];
        var ofParts = loddict.Values.TakeWhile(renderers => level < renderers.Length).Select(renderers => renderers[level]);
        return [.. ofFile, .. ofParts];
    }

    static IEnumerator CoRecalculateBounds(LodGroup group)
    {
        yield return null;
        group.RecalculateBounds();
    }
}
