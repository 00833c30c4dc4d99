using VYRShareLib;

namespace VYRClient;

/// <summary>Notifies listeners of the loading progress of bundles, which <see cref="TriggerManager.AssetBundleListener"/> receives.</summary>
public class SystemTrigger : LastingTrigger
{
    public delegate void AssetBundleDelegate(string name, float progress);

    public event AssetBundleDelegate? onAssetBundle;

    public override eTriggerType GetTriggerType() => eTriggerType.System;
    public override void StartTrigger() => Manager.onAssetBundleListener += OnAssetBundleEvent;
    public override void StopTrigger() => Manager.onAssetBundleListener -= OnAssetBundleEvent;

    void OnAssetBundleEvent(string name, float progress) => onAssetBundle?.Invoke(name, progress);
}
