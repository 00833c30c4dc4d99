using Engine;

namespace VYRClient;

/// <summary>Hands out an asset that is there already.</summary>
public class AssetBundleLoadAssetOperationSimulation(Asset? simulatedObject) : AssetBundleLoadAssetOperation("")
{
    readonly Asset? m_SimulatedObject = simulatedObject;

    public override bool IsDone => true;
    public override bool Update() => false;
    public override T? GetAsset<T>() where T : class => m_SimulatedObject as T;
}
