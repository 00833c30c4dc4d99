/*
 * Relays a bundle's name and loading progress from the manager to the listeners of onAssetBundle
 * while the trigger is started. Keeps no state, so a listener added late gets only the later
 * reports.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Raises <see cref="onAssetBundle"/> when <see cref="TriggerManager.AssetBundleListener"/> receives the loading progress of a bundle.</summary>
public class SystemTrigger : LastingTrigger
{
    public delegate void AssetBundleDelegate(string name, float progress);

    public event AssetBundleDelegate? onAssetBundle;

    public override eTriggerType GetTriggerType() => eTriggerType.System;
    public override void StartTrigger() => Manager.onAssetBundleListener += OnAssetBundleEvent;
    public override void StopTrigger() => Manager.onAssetBundleListener -= OnAssetBundleEvent;

    void OnAssetBundleEvent(string name, float progress) => onAssetBundle?.Invoke(name, progress);
}
