using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class CardMapZone : IEachFrame
{
    const float drawPointDistance = 40, RefreshSeconds = 0.3f, AskSeconds = 5;
    const int BossGrade = 3;

    public static bool showIconNPC = true, showIconTown = true, showIconHuntArea = true, showIconDungeon = true, showIconBasecamp = true, showIconFieldObj = true;

    readonly List<CardMapZoneIcon> listIcons = [], listPathPoint = [], members = [];
    readonly Stack<CardMapZoneIcon> poolMapIcon = [];
    CardMapZoneIcon? ownIcon;
    float untilRefresh, untilAsk;

    public bool showMyCharacter { get; set; }
    public bool showPlayerParty { get; set; }
    public bool showPlayerGuild { get; set; }
    public bool showBossMonster { get; set; }
    public bool showTeleportFree { get; set; }
    public List<eNPCType> NpcTypes { get; set; } = [];
    public SelectCardDelegate? EventSelectCardMapZoneIcon { get; set; }

    bool ShowsOwnZone => currentZoneId == SceneLoader.Instance.enterZoneId;

    public static bool IsOn(eMapUIIconType type) => type switch
    {
        eMapUIIconType.town => showIconTown,
        eMapUIIconType.huntingArea => showIconHuntArea,
        eMapUIIconType.dungeon => showIconDungeon,
        eMapUIIconType.basecamp => showIconBasecamp,
        _ => false,
    };

    public IReadOnlyList<CardMapZoneIcon> GetCardMapZoneIconList() => listIcons;

    public void HideAllIcons()
    {
        showMyCharacter = showPlayerParty = showPlayerGuild = showBossMonster = showTeleportFree = false;
        ClearAllIcons();
    }

    public void ClearAllIcons()
    {
        RemoveIcons([.. listIcons]);
        listPathPoint.Clear();
        members.Clear();
        (ownIcon, untilRefresh) = (null, 0);
    }

    public void ReDrawIcons()
    {
        ClearAllIcons();
        foreach (var row in currentZoneMapUI)
            AddMark(row);
        foreach (var spot in FreeTeleportManager.Instance.GetFreeTeleportList().Where(spot => showTeleportFree && spot.zoneId == currentZoneId))
            AddSelectable(new Vector3(spot.positionX, 0, spot.positionZ)).SetSavedPlace(spot);
        if (showMyCharacter && ShowsOwnZone && ZonePlayer.OwnCharacter is var hero && hero != null)
            ownIcon = AddIcon(hero.GetCharacterAi().position, MapSprites.Player);
    }

    public void SelectIcon(int mapUIDataId) => listIcons.ForEach(icon => icon.Select(icon.mapUIData?.id == mapUIDataId));
    public void SelectTeleportIcon(int slotId) => listIcons.ForEach(icon => icon.Select(icon.teleportSlotId == slotId));

    public CardMapZoneIcon AddIcon(Vector3 world, string spriteName)
    {
        var icon = PopCardZoneMapIcon(world);
        icon.SetSprite(spriteName);
        return icon;
    }

    /// <summary>Draws the way that the hero walks: dots counted from its end, so that they stand still.</summary>
    public void UpdateAutoMove()
    {
        RemoveIcons(listPathPoint);
        if (ZonePlayer.OwnCharacter is var hero && hero == null || !ShowsOwnZone || hero.GetLocomotion() is not { IsStop: false } legs)
            return;
        var path = legs.Corners;
        if (legs.idxNextStep < 1 || legs.idxNextStep >= path.Count)
            return;
        float gap = drawPointDistance / scale, carry = 0;
        for (var i = path.Count - 1; i >= legs.idxNextStep; i--)
        {
            Vector3 from = i == legs.idxNextStep ? legs.Position : path[i - 1].clampedPosition, to = path[i].clampedPosition;
            var length = ((to - from) with { Y = 0 }).Length();
            for (carry += length; carry > gap; carry -= gap)
                listPathPoint.Add(AddIcon(Vector3.Lerp(from, to, (carry - gap) / length), MapSprites.PathPoint));
        }
        listPathPoint.Add(AddIcon(path[^1].clampedPosition, MapSprites.PathEnd));
    }

    void IEachFrame.EachFrame()
    {
        if (ZonePlayer.OwnCharacter is var hero && hero == null)
            return;
        if (ownIcon != null)
        {
            Place(ownIcon, hero.GetCharacterAi().position);
            var forward = hero.GetLocomotion().Forward;
            ownIcon.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -MathF.Atan2(forward.X, forward.Z));
        }
        if (showPlayerGuild && (untilAsk -= Clock.Delta) <= 0)
        {
            untilAsk = AskSeconds;
            ZonePacketHandler.AskCommunityMemberPosition();
        }
        if ((untilRefresh -= Clock.Delta) > 0)
            return;
        untilRefresh = RefreshSeconds;
        UpdateAutoMove();
        UpdateGuildPartyPosition(hero);
    }

    void UpdateGuildPartyPosition(ZoneCharacterControl hero)
    {
        RemoveIcons(members);
        var party = PartyManager.Instance.MyParty;
        var ownName = ZonePlayer.Instance.PCName;
        foreach (var member in party?.charDisplayList ?? [])
        {
            if (showPlayerParty && member.zoneId == currentZoneId && member.name != ownName)
                members.Add(AddIcon((Vector3)member.pos, MapSprites.PartyMember));
        }
        foreach (var member in AccountInfo.Instance.communityMemberMapInfo)
        {
            var isGuildMate = member.guildId != 0 && member.guildId == hero.GetCharacterAi().guildId && member.partyId != party?.partyId;
            if (showPlayerGuild && isGuildMate && member.zoneId == currentZoneId && member.name != ownName)
                members.Add(AddIcon((Vector3)member.position, MapSprites.GuildMate));
        }
    }

    void AddMark(MapUIData row)
    {
        var world = new Vector3(row.pos.X, 0, row.pos.Y);
        if (row.IsTeleport())
        {
            if (IsOn(row.iconType))
                AddSelectable(world).SetPlace(currentZoneId, row);
            return;
        }
        if (DataManager.Instance.GetCharacterStatData(row.characterId) is not { } character)
            return;
        var isWanted = character.Type == eCharacterStatType.Npc ? showIconNPC && NpcTypes.Contains(character.Npc!.npcType)
            : character.Type == eCharacterStatType.FieldObject && showIconFieldObj;
        if (isWanted && character.Interaction?.mapIconSprite is { Length: > 0 } sprite)
            PopCardZoneMapIcon(world).SetCharacter(currentZoneId, row, sprite, character.Base?.name, character.Npc?.npcType == eNPCType.Storage);
        if (showBossMonster && (int?)character.Npc?.mobGrade >= BossGrade)
            AddIcon(world, MapSprites.Boss);
    }

    CardMapZoneIcon AddSelectable(Vector3 world)
    {
        var icon = PopCardZoneMapIcon(world);
        icon.EventSelect = card => EventSelectCardMapZoneIcon?.Invoke(card);
        return icon;
    }

    CardMapZoneIcon PopCardZoneMapIcon(Vector3 world)
    {
        if (!poolMapIcon.TryPop(out var icon))
            icon = MapCards.Create<CardMapZoneIcon>(UIName.CARD_MAP_ZONE_ICON, GetUIEventObject("obj_icons")!.Transform)!;
        icon.Object.SetActive(true);
        Place(icon, world);
        listIcons.Add(icon);
        return icon;
    }

    void Place(CardMapZoneIcon icon, Vector3 world) => icon.Transform.LocalPosition = GetUIPositionOnMap(icon.originalWorldPosition = world);

    void RemoveIcons(List<CardMapZoneIcon> icons)
    {
        foreach (var icon in icons)
        {
            listIcons.Remove(icon);
            icon.PushPool();
            poolMapIcon.Push(icon);
        }
        icons.Clear();
    }
}
