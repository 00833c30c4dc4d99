/*
 * Loads an effect's assets ahead of its first play by following the links between table rows.
 * PreloadEffectData starts with an empty set of ids, and Preload calls itself for the ids that
 * LinkedIds gathers from a link row. Rows come from GetEffectData, so the variant for the current
 * effect quality decides what is loaded.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class EffectManager
{
    /// <summary>Preloads the assets of an effect and of its linked effects, except those for weapon types.</summary>
    public static void PreloadEffectData(int effectId) => Preload(effectId, []);

    static void Preload(int effectId, HashSet<int> known)
    {
        // Ends the recursion if links form a circle: with 5 to 7 to 5, the second 5 is already
        // known.
        var isNew = known.Add(effectId);
        if (!isNew || GetEffectData(effectId) is not { } row)
            return;
        switch (row)
        {
            case EffectLinkData link:
                foreach (var id in LinkedIds(link))
                    Preload(id, known);
                break;
            case EffectSoundData sound:
                foreach (var path in sound.dataPaths ?? [])
                    ResourceManager.TryPreloadAsset<AudioClip>(path);
                break;
            // Skips the dataPath "0", which effects without a prefab can have.
            case EffectPrefabData { dataPath: not (null or "" or "0") } prefab:
                ResourceManager.TryPreloadGameObject(prefab.dataPath);
                break;
            case EffectMaterialData { dataPath: not (null or "") } material:
                ResourceManager.TryPreloadAsset<Material>(material.dataPath);
                break;
            // ProcessCamera loads an AnimationClip for Animation but a Template for CutScene, so
            // this call names no asset type.
            case EffectCameraData { dataPath: not (null or "") } camera
                when camera.cameraEffectType is eCameraEffectType.Animation or eCameraEffectType.PostProcessing or eCameraEffectType.CutScene:
                ResourceManager.TryPreloadAsset(camera.dataPath);
                break;
        }
    }

    static List<int> LinkedIds(EffectLinkData link)
    {
        // Ids of 0 need no filter, because GetEffectData returns null for them without logging an
        // error.
        var ofMoments = (link.linkEffects ?? []).Select(linked => linked.linkEffectID);
        return [.. link.addEffect ?? [], .. ofMoments, .. link.raceEffect ?? []];
    }
}
