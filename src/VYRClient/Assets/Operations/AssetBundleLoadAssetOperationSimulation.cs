/*
 * Hands back the asset given to the constructor, so it needs no updates; GetAsset gives null if
 * the type does not match.
 */
using Engine;

namespace VYRClient;

/// <summary>Returns an asset that is already loaded.</summary>
public class AssetBundleLoadAssetOperationSimulation(Asset? simulatedObject) : AssetBundleLoadAssetOperation("")
{
    readonly Asset? m_SimulatedObject = simulatedObject;

    public override bool IsDone => true;
    public override bool Update() => false;
    public override T? GetAsset<T>() where T : class => m_SimulatedObject as T;
}
