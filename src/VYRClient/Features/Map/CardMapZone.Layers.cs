using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// The map's icon layers. Each layer is a list of icon ids.
public partial class CardMapZone
{
    const string spriteMapPlayer = "icon_player", spriteMapBossField = "common_icon_map_boss_field", spriteMapManorEnergySampling = "common_icon_map_energy";
    const int BossGrade = 3, HeroPriority = 1, NpcPriority = 2;

    public static bool showIconNPC = true, showIconTown = true, showIconHuntArea = true, showIconDungeon = true, showIconBasecamp = true, showIconFieldObj = true;

    readonly List<int> npcIconList = [], fieldObjIconList = [], etcIconList = [], bossList = [], manorBossList = [], freeTeleportIconList = [];
    bool _showBossMonster, _showTeleportFree;

    /// <summary>Whether the player's own icon shows. Takes effect at the next <see cref="ReDrawIcons"/>.</summary>
    public bool showMyCharacter { get; set; }
    public bool showBossMonster { get => _showBossMonster; set => _showBossMonster = ShowBoss(value); }
    public bool showTeleportFree { get => _showTeleportFree; set => _showTeleportFree = ShowTeleportFree(value); }

    /// <summary>Types of NPCs that have an icon.</summary>
    public List<eNPCType> NpcTypes { get; set; } = [];

    /// <summary>Runs when the icon of a destination or saved position is tapped.</summary>
    public SelectCardDelegate? EventSelectCardMapZoneIcon { get; set; }

    IEnumerable<(MapUIData Row, CharacterStatData Character)> currentZoneMapNPCUI =>
        from row in currentZoneMapUI
        where row.dataType == eMapUIDataType.position
        let character = DataManager.Instance.GetCharacterStatData(row.characterId)
        where character is not null
        select (row, character);

    /// <summary>Whether the filter shows this type of destination.</summary>
    public static bool IsOn(eMapUIIconType type) => type switch
    {
        eMapUIIconType.town => showIconTown,
        eMapUIIconType.huntingArea => showIconHuntArea,
        eMapUIIconType.dungeon => showIconDungeon,
        eMapUIIconType.basecamp => showIconBasecamp,
        _ => false,
    };

    /// <summary>Redraws the icons. Those of the path, party, guild and crown disappear until their next refresh.</summary>
    public void ReDrawIcons()
    {
        ClearAllIcons();
        ShowMyCharacter(showMyCharacter);
        ShowNPCIcons(enable: true);
        ShowFieldObjectIcons(enable: true);
        ShowETCIcons(enable: true);
        ShowBoss(showBossMonster);
        ShowTeleportFree(showTeleportFree);
        OutlineLawlessAreas();
    }

    /// <summary>Removes all icons, disables the optional layers, and stops taps from moving the player's character.</summary>
    public void HideAllIcons()
    {
        showTeleportFree = false;
        showSiegeCrown = false;
        showPlayerGuild = false;
        showPlayerParty = false;
        showBossMonster = false;
        showMyCharacter = false;
        enableTouchMove = false;
        ClearAllIcons();
    }

    public void ClearAllIcons()
    {
        ClearArea();
        ClearPath();
        ClearIconsForManor();
        ClearIcons();
        ClearAll(); // empties the lists of the removed icons' ids
    }

    /// <summary>Empties the lists of the layers. The icons themselves stay.</summary>
    public void ClearAll()
    {
        ReadOnlySpan<List<int>> layers =
            [npcIconList, fieldObjIconList, etcIconList, bossList, manorBossList, freeTeleportIconList, playerParty, playerGuild, playerSiege];
        foreach (var layer in layers)
            layer.Clear();
    }

    public bool ShowMyCharacter(bool enable)
    {
        // Removes the character's icon, because RemoveMovingIcon leaves it on the map and only returns its id.
        RemoveIcon(RemoveMovingIcon(ZonePlayer.OwnCharacter));
        if (enable && ShowsOwnZone)
            AddMovingIcon(ZonePlayer.OwnCharacter, spriteMapPlayer, HeroPriority);
        return enable;
    }

    public bool ShowNPCIcons(bool enable) =>
        ShowCharacters(npcIconList, enable && showIconNPC, NpcPriority,
            character => character.Type == eCharacterStatType.Npc && NpcTypes.Contains(character.Npc!.npcType));

    public bool ShowFieldObjectIcons(bool enable) =>
        ShowCharacters(fieldObjIconList, enable && showIconFieldObj, priority: 0, character => character.Type == eCharacterStatType.FieldObject);

    /// <summary>Shows the destinations that pass the filters. Hides all destinations if <paramref name="enable"/> is false.</summary>
    public void ShowETCIcons(bool enable)
    {
        ClearLayer(etcIconList);
        foreach (var row in currentZoneMapUI.Where(row => enable && row.IsTeleport() && IsOn(row.iconType)))
            etcIconList.Add(AddIcon3(row.Place, currentZoneId, row.id, teleportSlotId: 0, OnSelectMapIcon, priority: 0).ID);
    }

    /// <summary>Shows or hides the icons of bosses, including the guardian of a manor.</summary>
    /// <returns><paramref name="enable"/>, so that the setter of <see cref="showBossMonster"/> can store it</returns>
    public bool ShowBoss(bool enable)
    {
        ClearLayer(bossList);
        ResetManorIcons();
        if (!enable)
            return false;
        foreach (var (row, boss) in currentZoneMapNPCUI.Where(mark => (int?)mark.Character.Npc?.mobGrade >= BossGrade))
            bossList.Add(AddIcon(row.Place, spriteMapBossField, name: NickNameOf(boss)).ID);
        ShowManorIcons();
        return true;
    }

    /// <summary>During a manor battle, shows the guardian of the manor for which the player's guild has applied.</summary>
    public void ShowManorIcons()
    {
        if (!ShowsOwnZone)
            return;
        var manors = ManorManager.instance;
        if (!manors.TryGetMyEntryManor(out var manorId) || !manors.IsBattlePlaying(manorId) || manors.FindManorData(manorId) is null)
            return;
        var guardian = manors.manorGuardianSpawnInfo;
        if (guardian.charID == 0)
            return;
        var name = NickNameOf(DataManager.Instance.GetCharacterStatData(guardian.charID));
        manorBossList.Add(AddIconForManor(guardian.pos, spriteMapManorEnergySampling, useButton: false, eventSelect: null, Color.White, name).ID);
    }

    public void ResetManorIcons()
    {
        manorBossList.ForEach(id => RemoveIconForManor(id));
        manorBossList.Clear();
    }

    /// <summary>Shows or hides the saved teleport positions.</summary>
    /// <returns><paramref name="enable"/>, so that the setter of <see cref="showTeleportFree"/> can store it</returns>
    public bool ShowTeleportFree(bool enable)
    {
        ClearLayer(freeTeleportIconList);
        if (enable)
            ShowTeleportFreeIcons();
        return enable;
    }

    public void SelectIcon(int mapUIDataId) => SelectFirst(etcIconList, icon => icon.mapUIDataId == mapUIDataId);
    public void SelectTeleportIcon(int slotId) => SelectFirst(freeTeleportIconList, icon => icon.teleportSlotId == slotId);

    static string? NickNameOf(CharacterStatData? character) => character?.Npc?.nickName is { Length: > 0 } key ? Localization.Get(key) : null;

    void OnSelectMapIcon(UICard card) => EventSelectCardMapZoneIcon?.Invoke(card);

    /// <summary>Outlines the areas where attacks on players are not punished.</summary>
    void OutlineLawlessAreas()
    {
        // Uses red, to distinguish the outlines from the dots of a path.
        UISkin.TryColor("red", out var red);
        foreach (var row in DataManager.Instance.GetZoneSettingData(currentZoneId)?.areaSettingData ?? [])
        {
            var isWholeZone = row.areaId % ZonePlayer.WholeZoneArea == 0; // such as 1000 or 2000
            if (row.areaPKType != (int)eAreaPKType.FreePK || isWholeZone)
                continue;
            foreach (var area in DataManager.Instance.GetAreaData((short)currentZoneId, row.areaId) ?? [])
            {
                var edge = AddArea(row.areaId, [area.leftBottom, area.rightBottom, area.rightTop, area.leftTop]).listLines;
                var nameIcon = AddIcon((area.leftTop + area.rightTop) / 2, spritePathPoint, name: Localization.Get(row.areaNameKey));
                foreach (var icon in edge.Append(nameIcon))
                    icon.Tint = red;
            }
        }
    }

    void ShowTeleportFreeIcons()
    {
        foreach (var spot in FreeTeleportManager.Instance.GetFreeTeleportList().Where(spot => spot.zoneId == currentZoneId))
        {
            var position = new Vector3(spot.positionX, 0, spot.positionZ);
            freeTeleportIconList.Add(AddIcon3(position, spot.zoneId, mapUIDataId: 0, spot.slotId, OnSelectMapIcon, priority: spot.slotId).ID);
        }
    }

    bool ShowCharacters(List<int> layer, bool enable, int priority, Predicate<CharacterStatData> isWanted)
    {
        ClearLayer(layer);
        foreach (var (row, character) in currentZoneMapNPCUI)
        {
            if (enable && isWanted(character) && !string.IsNullOrEmpty(character.Interaction?.mapIconSprite))
                layer.Add(AddIcon3(row.Place, currentZoneId, row.id, teleportSlotId: 0, eventSelect: null, priority).ID);
        }
        return enable;
    }

    void SelectFirst(List<int> layer, Func<CardMapZoneIcon, bool> isMeant)
    {
        if (layer.Select(id => listIcons[id]).FirstOrDefault(isMeant) is { } icon)
            CardMapZoneIcon.selectedIcon = icon;
    }

    void ClearLayer(List<int> layer)
    {
        foreach (var id in layer)
            RemoveIcon(id);
        layer.Clear();
    }
}
