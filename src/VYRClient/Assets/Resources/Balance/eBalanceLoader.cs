namespace VYRClient;

/// <summary>What a waiting request asks for.</summary>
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
