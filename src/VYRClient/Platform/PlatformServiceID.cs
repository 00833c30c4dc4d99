namespace VYRClient;

/// <summary>The publisher's ids for the game's live, stage and default services.</summary>
public static class PlatformServiceID
{
    public const int Default = 1291;
    public const int Live = 1292;
    public const int Stage = 1293;

    /// <summary>Returns the service id for a build's product type. "Daxor_Develop" builds use the live service, like "Daxor_Public" builds.</summary>
    public static int Get(string? productType) => productType switch
    {
        "Daxor_Develop" or "Daxor_Public" => Live,
        "Daxor_Stage" => Stage,
        _ => Default,
    };
}
