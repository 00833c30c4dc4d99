namespace VYRClient;

/// <summary>Whom a blow against the player's character concerns.</summary>
public partial class ZonePlayer
{
    static void AnnounceBlow() => WindowMap.OnHeroStruck();
}
