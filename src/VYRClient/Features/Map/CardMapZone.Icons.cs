using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Icons on the map by their ids, and the pools of removed ones.
public partial class CardMapZone
{
    readonly Dictionary<int, CardMapZoneIcon> listIcons = [];
    readonly Dictionary<int, CardZoneMapIconForManor> listIconsForManor = [];
    readonly Dictionary<int, CardZoneMapArea> listAreas = [];
    readonly Stack<CardMapZoneIcon> poolMapIcon = [];
    readonly Stack<CardZoneMapIconForManor> poolMapIconForManor = [];
    readonly Stack<CardZoneMapArea> poolMapArea = [];

    /// <summary>Ids of the icons that follow characters.</summary>
    readonly Dictionary<ZoneCharacterControl, int> listMovingIcons = [];

    [PublicAPI] public CardMapZoneIcon? GetIcon(int id) => listIcons.GetValueOrDefault(id);
    public List<CardMapZoneIcon> GetCardMapZoneIconList() => Object.AllInChildren<CardMapZoneIcon>();

    public CardMapZoneIcon AddIcon(Vector3 world, string spriteName, int priority = 0, bool useButton = false, SelectCardDelegate? eventSelect = null,
        Color tint = default, string? name = null) => AddIconByUIPosition(GetUIPositionOnMap(world), spriteName, priority, useButton, eventSelect, tint, name);

    public CardMapZoneIcon AddIconByUIPosition(Point UIPosition, string spriteName, int priority = 0, bool useButton = false, SelectCardDelegate? eventSelect = null,
        Color tint = default, string? name = null) => AddIconWidthStateByUIPosition(UIPosition, spriteName, reverse: false, priority, useButton, eventSelect, tint, name);

    /// <summary>Adds an icon at a position on the map.</summary>
    /// <param name="reverse">whether to mirror the icon horizontally</param>
    /// <param name="priority">icons with a higher priority are drawn on top</param>
    public CardMapZoneIcon AddIconWidthStateByUIPosition(Point UIPosition, string spriteName, bool reverse, int priority, bool useButton,
        SelectCardDelegate? eventSelect, Color tint, string? name)
    {
        var icon = PlaceIcon(UIPosition, priority);
        if (reverse)
            icon.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);
        icon.SetSprite(spriteName, tint);
        icon.SetName(name);
        icon.UseButton = useButton;
        icon.Listen(eventSelect);
        return icon;
    }

    /// <summary>Adds the icon of a map table row or of a saved teleport position.</summary>
    public CardMapZoneIcon AddIcon3(Vector3 world, int zoneId, int mapUIDataId, int teleportSlotId, SelectCardDelegate? eventSelect, int priority) =>
        AddIconById(GetUIPositionOnMap(world), zoneId, mapUIDataId, teleportSlotId, eventSelect, priority);

    /// <summary>Adds an icon like <see cref="AddIcon3"/>, but takes its position on the map instead of in the world.</summary>
    public CardMapZoneIcon AddIconById(Point UIPosition, int zoneId, int mapUIDataId, int teleportSlotId, SelectCardDelegate? eventSelect, int priority)
    {
        var icon = PlaceIcon(UIPosition, priority);
        icon.zoneId = zoneId;
        icon.mapUIDataId = mapUIDataId;
        icon.teleportSlotId = teleportSlotId;
        icon.Listen(eventSelect);
        return icon;
    }

    public CardZoneMapIconForManor AddIconForManor(Vector3 world, string spriteName, bool useButton, SelectCardDelegate? eventSelect, Color tint, string? name) =>
        AddIconByUIPositionForManor(GetUIPositionOnMap(world), spriteName, useButton, eventSelect, tint, name);

    public CardZoneMapIconForManor AddIconByUIPositionForManor(Point UIPosition, string spriteName,
        bool useButton, SelectCardDelegate? eventSelect, Color tint, string? name)
    {
        var icon = PopCardZoneMapIconForManor();
        icon.Transform.LocalPosition = UIPosition;
        icon.originalWorldPosition = GetWorldPositionByUIPosition(UIPosition);
        icon.SetSprite(spriteName, tint);
        icon.SetName(name);
        icon.UseButton = useButton;
        icon.EventSelect = eventSelect;
        listIconsForManor[icon.ID] = icon;
        return icon;
    }

    public CardZoneMapArea AddArea(int UIAreaId, List<Vector3> positions)
    {
        var area = PopCardZoneMapArea();
        area.SetPoints(UIAreaId, positions, spritePathPoint);
        area.listLines.ForEach(Place);
        listAreas[area.ID] = area;
        return area;
    }

    public CardMapZoneIcon? AddMovingIcon(ZoneCharacterControl? zcc, string spriteName, int priority, bool useButton = false, SelectCardDelegate? eventSelect = null)
    {
        if (zcc == null)
            return null;
        var icon = AddIcon(zcc.GetCharacterAi().position, spriteName, priority, useButton, eventSelect);
        listMovingIcons[zcc] = icon.ID;
        return icon;
    }

    /// <summary>Stops the icon that follows a character. The icon stays at its position.</summary>
    /// <returns>id of the icon; 0 if no icon followed the character</returns>
    public int RemoveMovingIcon(ZoneCharacterControl? zcc) => zcc != null && listMovingIcons.Remove(zcc, out var id) ? id : 0;

    public void UpdateMovingIcons()
    {
        // RemoveIcon removes entries during this loop, which a dictionary allows.
        foreach (var (zcc, id) in listMovingIcons)
        {
            // Removes the icon if another zone is shown, or if the character has disappeared.
            if (!ShowsOwnZone || zcc == null || ZoneCharacterControl.GetZoneCharacterControl(zcc.GetCharacterAi().zId) != zcc)
            {
                playerSiege.Remove(id); // if it is the icon of the siege's crown
                RemoveIcon(id);
                continue;
            }
            var mark = listIcons[id].Transform;
            mark.LocalPosition = GetUIPositionOnMap(zcc.GetCharacterAi().position);
            if (zcc.IsMyPC)
                mark.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -float.DegreesToRadians(zcc.GetLocomotion().Forward.GetAngle()));
        }
    }

    /// <summary>Removes an icon from the map, also if it follows a character.</summary>
    public bool RemoveIcon(int id)
    {
        // Removes the icon's entry during the loop, which a dictionary allows.
        foreach (var (zcc, follower) in listMovingIcons)
        {
            if (follower == id)
                listMovingIcons.Remove(zcc);
        }
        _haveNamesMoved = true;
        return Remove(listIcons, poolMapIcon, id);
    }

    public bool RemoveIconForManor(int id) => Remove(listIconsForManor, poolMapIconForManor, id);
    [PublicAPI] public bool RemoveArea(int id) => Remove(listAreas, poolMapArea, id);
    [PublicAPI] public bool RemoveArea(CardZoneMapArea area) => RemoveArea(area.ID);

    public void ClearIcons()
    {
        Clear(listIcons, poolMapIcon);
        listMovingIcons.Clear();
    }

    public void ClearIconsForManor() => Clear(listIconsForManor, poolMapIconForManor);
    public void ClearArea() => Clear(listAreas, poolMapArea);
    [PublicAPI] public void ClearAllArea() => ClearArea();

    public void MapResizeUpdate_Icons()
    {
        _haveNamesMoved = true;
        foreach (var icon in listIcons.Values)
            Place(icon);
        foreach (var icon in listIconsForManor.Values)
            icon.Transform.LocalPosition = GetUIPositionOnMap(icon.originalWorldPosition);
        foreach (var area in listAreas.Values)
            area.listLines.ForEach(Place);
        UpdateMovingIcons();
        UpdateAutoMove();
    }

    static bool Remove<T>(Dictionary<int, T> shown, Stack<T> pool, int id) where T : MapMark
    {
        if (!shown.Remove(id, out var card))
            return false;
        MapMark.Park(card, pool);
        return true;
    }

    static void Clear<T>(Dictionary<int, T> shown, Stack<T> pool) where T : MapMark
    {
        foreach (var card in shown.Values)
            MapMark.Park(card, pool);
        shown.Clear();
    }

    CardMapZoneIcon PopCardZoneMapIcon() => MapMark.Take(poolMapIcon, Transform, CardMapZoneIcon.Create);
    CardZoneMapIconForManor PopCardZoneMapIconForManor() => MapMark.Take(poolMapIconForManor, Transform, CardZoneMapIconForManor.Create);
    CardZoneMapArea PopCardZoneMapArea() => MapMark.Take(poolMapArea, Transform, CardZoneMapArea.Create);

    void Place(CardMapZoneIcon icon) => icon.Transform.LocalPosition = GetUIPositionOnMap(icon.originalWorldPosition);

    CardMapZoneIcon PlaceIcon(Point UIPosition, int priority)
    {
        var icon = PopCardZoneMapIcon();
        icon.Transform.LocalPosition = UIPosition;
        icon.originalWorldPosition = GetWorldPositionByUIPosition(UIPosition);
        icon.SetPriority(priority);
        _haveNamesMoved = true;
        listIcons[icon.ID] = icon;
        return icon;
    }
}
