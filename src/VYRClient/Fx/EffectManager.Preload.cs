using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class EffectManager
{
    /// <summary>Loads what an effect and those that it starts will need.</summary>
    public static void PreloadEffectData(int effectId) => Preload(effectId, []);

    static void Preload(int effectId, HashSet<int> known)
    {
        if (!known.Add(effectId) || GetEffectData(effectId) is not { } row)
            return;
        switch (row)
        {
            case EffectLinkData link:
                foreach (var id in (link.addEffect ?? []).Concat((link.linkEffects ?? []).Select(linked => linked.linkEffectID)).Concat(link.raceEffect ?? []))
                    Preload(id, known);
                break;
            case EffectSoundData sound:
                foreach (var path in sound.dataPaths ?? [])
                    ResourceManager.TryPreloadAsset<AudioClip>(path);
                break;
            case EffectPrefabData { dataPath: not (null or "" or "0") } prefab:
                ResourceManager.TryPreloadGameObject(prefab.dataPath);
                break;
            case EffectMaterialData { dataPath: not (null or "") } material:
                ResourceManager.TryPreloadAsset<Material>(material.dataPath);
                break;
            case EffectCameraData { dataPath: not (null or ""), cameraEffectType: eCameraEffectType.Animation or eCameraEffectType.PostProcessing or eCameraEffectType.CutScene } camera:
                ResourceManager.TryPreloadAsset(camera.dataPath);
                break;
        }
    }
}
