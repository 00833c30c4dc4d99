namespace VYRClient;

/// <summary>What a <see cref="BalanceLoader"/> loads or creates.</summary>
public enum eBalanceLoader
{
    Asset,
    Assets,
    AssetObject,
    AssetObjects,
    Object,
    Objects,
    Model,
    Stream,
    Effect,
    __MAX__,
}
