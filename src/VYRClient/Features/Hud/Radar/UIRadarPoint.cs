using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>The mark of a character on the radar.</summary>
public sealed class UIRadarPoint : Component
{
    public enum radarPointType
    {
        none, radarMontser, radarSelectedMonster, radarBossMonster, radarSelectedBossMonster, radarHostileUser, radarSelectedHostileUser, radarParty,
        radarGuild, radarFriendly, radarInteractiveNPC, radarQuestObject, radarFieldObject, radarSiegeCrownOwner, radarEnd,
    }

    /// <summary>Id of the character's table row, which all characters of the same kind share.</summary>
    public int characterId;

    /// <summary>The character's position: x and z of the world.</summary>
    public Vector2 Place;

    string? spriteName;

    /// <summary>Sets the texture for a kind of mark, except for selected targets.</summary>
    public void InitRadar(radarPointType kind)
    {
        var name = kind switch
        {
            radarPointType.radarMontser => "hud_radar_monster",
            radarPointType.radarBossMonster => "hud_radar_boss_monster",
            radarPointType.radarHostileUser => "hud_radar_hostile_user",
            radarPointType.radarParty => "hud_radar_party_user",
            radarPointType.radarGuild => "hud_radar_guild_user",
            radarPointType.radarFriendly => "hud_radar_friendly_user",
            radarPointType.radarQuestObject => "hud_radar_quest_object",
            radarPointType.radarSiegeCrownOwner => "hud_radar_crown_siege",
            radarPointType.radarInteractiveNPC or radarPointType.radarFieldObject =>
                VYRShareLib.DataManager.Instance.GetCharacterStatData(characterId)?.Interaction?.radarIcon,
            _ => null,
        };
        if (name is not null)
            SetSprite(name);
    }

    /// <param name="name">a texture in <see cref="UIName.PATH_RADARPOINT"/></param>
    public void SetSprite(string name)
    {
        if (name == spriteName || GetComponent<TextureWidget>() is not { } icon)
            return;
        spriteName = name;
        icon.MainTexture = UIResources.Load<Texture>(HudUtil.PathOf(UIName.PATH_RADARPOINT, name.Length > 0 ? name : "radar_error"));
        var size = 20;
        if (name.Contains("boss", StringComparison.Ordinal))
            size = 28;
        else if (name.EndsWith("_monster", StringComparison.Ordinal))
            size = 16;
        icon.SetSize(size, size);
    }
}
