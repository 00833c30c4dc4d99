namespace VYRClient;

public static class SiegeSprites
{
    /// <summary>Returns the name of the emblem's sprite. "Write" in the enum stands for white.</summary>
    public static string GetEmblemSpriteName(eSiegeEmblemType type) => type switch
    {
        eSiegeEmblemType.BlueDefence => "Icon_SiegeIFF_Union_2",
        eSiegeEmblemType.RedDefence => "Icon_SiegeIFF_Foe_2",
        eSiegeEmblemType.WriteDefence => "Icon_SiegeIFF_neutral_2",
        eSiegeEmblemType.BlueAttack => "Icon_SiegeIFF_Union_1",
        eSiegeEmblemType.RedAttack => "Icon_SiegeIFF_Foe_1",
        eSiegeEmblemType.WriteAttack => "Icon_SiegeIFF_neutral_1",
        eSiegeEmblemType.Nuetral => "Icon_SiegeIFF_neutral_3",
        _ => "",
    };
}
