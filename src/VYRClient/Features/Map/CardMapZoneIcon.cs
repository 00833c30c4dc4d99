using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>An icon on the map: an NPC, a destination, a saved position or a plain sprite.</summary>
public class CardMapZoneIcon : MapMark
{
    public enum eIconType { None, Icon, NPC, Area, Memory }

    public const string BtnTownIconUIKey = "btn_townIcon";

    const string spriteMapIconTown = "map_icon_town", spriteMapIconHunt = "map_icon_hunt";
    const string spriteMapIconDungeon = "map_icon_dungeon", spriteMapIconBasecamp = "map_icon_basecamp";

    const string TitleKey = "lbl_townNpcTitle1";

    /// <summary>Icon styles of a saved position.</summary>
    const int NormalLook = 1, FavouriteLook = 2;

    /// <summary>Distance in metres from an icon's position at which a walk to the icon ends, except at a gate.</summary>
    const float StopShort = 5;

    /// <summary>Name labels by priority. If two overlap, the map hides the later one in this list.</summary>
    public static readonly string[] NamesByRank = ["lbl_memoryZoneName2", "lbl_areaZoneName2", "lbl_areaZoneName1", "lbl_memoryZoneName1", TitleKey];

    static readonly string[] NameKeys = ["lbl_areaZoneName1", "lbl_areaZoneName2", "lbl_memoryZoneName1", "lbl_memoryZoneName2"];

    static readonly (string Normal, string Selected)[] Looks =
        [("obj_iconAreaZone", "obj_iconAreaSelectZone"), ("obj_iconMemoryBasic1", "obj_iconMemoryBasic2"), ("obj_iconMemoryFavorite1", "obj_iconMemoryFavorite2")];

    /// <summary>The selected icon. Setting it also deselects the previous icon.</summary>
    public static CardMapZoneIcon? selectedIcon
    {
        get;
        set
        {
            if (field != null)
                field.Select(isSelected: false);
            field = value;
            if (value != null)
                value.Select(isSelected: true);
        }
    }

    public int zoneId { get; set; }
    public bool UseButton { get; set; }

    /// <summary>Colour of the icon's sprite. Set the colour after <see cref="SetIcon"/>, which resets it to white.</summary>
    public Color Tint { set => GetUIEventObjectMust<Sprite>("spr_icon").Color = value; }

    /// <summary>Whether the icon shows a storage NPC.</summary>
    public bool isWarehouse { get; private set; }
    public MapUIData? mapUIData { get; private set; }

    /// <summary>Id of the icon's row in the map table, or 0. Set <see cref="zoneId"/> first, and call <see cref="Listen"/> afterwards.</summary>
    public int mapUIDataId
    {
        get;
        set
        {
            field = value;
            mapUIData = DataManager.Instance.loaderMapUI.GetZoneMapData(zoneId, value);
            RefreshBasicData();
            RefreshMapUIData();
        }
    }

    /// <summary>Slot of the saved position; 0 for other icons. Setting it updates the icon and clears <see cref="UICard.EventSelect"/>.</summary>
    public int teleportSlotId
    {
        get;
        set
        {
            field = value;
            RefreshBasicData();
            RefreshTeleportIcon();
        }
    }

    public static CardMapZoneIcon? Create(Transform parent) => Create<CardMapZoneIcon>(UIName.CARD_MAP_ZONE_ICON, parent);

    public static string SpriteOf(eMapUIIconType type) => type switch
    {
        eMapUIIconType.town => spriteMapIconTown,
        eMapUIIconType.huntingArea => spriteMapIconHunt,
        eMapUIIconType.dungeon => spriteMapIconDungeon,
        eMapUIIconType.basecamp => spriteMapIconBasecamp,
        _ => "",
    };

    /// <summary>Sets the callback for taps. Without a callback, only the icon's buttons react to touches.</summary>
    public void Listen(SelectCardDelegate? eventSelect)
    {
        EventSelect = eventSelect;
        GetComponent<TouchArea>()!.Enabled = eventSelect is not null;
    }

    /// <summary>Shows a plain sprite in white. Ignores <paramref name="tint"/>: set <see cref="Tint"/> afterwards.</summary>
    public void SetSprite(string spriteName, Color tint) => SetIcon(eIconType.Icon, spriteName, NormalLook);
    public void SetNickName(string? text) => SetLabel(TitleKey, text);

    public void SetName(string? text)
    {
        foreach (var key in NameKeys)
            SetLabel(key, text);
    }

    /// <param name="subOption">for a saved position, <see cref="NormalLook"/> or <see cref="FavouriteLook"/>; other types ignore it</param>
    public void SetIcon(eIconType type, string spriteName, int subOption)
    {
        SetVisible("spr_icon", type == eIconType.Icon);
        SetVisible("obj_town", type == eIconType.NPC);
        SetVisible("obj_area", type == eIconType.Area);
        SetVisible("obj_memory", type == eIconType.Memory);
        switch (type)
        {
            case eIconType.Icon:
                SetSprite("spr_icon", spriteName);
                Tint = Color.White;
                GetUIEventObjectMust<Sprite>("spr_icon").MakePixelPerfect();
                break;
            case eIconType.NPC:
                SetSprite("spr_townIcon", spriteName);
                break;
            case eIconType.Area:
                SetSprite("spr_zoneIcon2", spriteName);
                SetSprite("spr_zoneIcon2_s", spriteName + "_s");
                break;
            case eIconType.Memory:
                SetVisible("obj_iconMemoryBasic", subOption == NormalLook);
                SetVisible("obj_iconMemoryFavorite", subOption != NormalLook);
                break;
        }
    }

    public void Select(bool isSelected)
    {
        foreach (var (normal, selected) in Looks)
        {
            SetVisible(normal, !isSelected);
            SetVisible(selected, isSelected);
        }
    }

    /// <summary>Resets the icon, so that it can be reused.</summary>
    public override void PushPool()
    {
        if (selectedIcon == this)
            selectedIcon = null;
        // Resets the ids only if necessary, because setting an id also updates the icon.
        if (mapUIDataId != 0 || teleportSlotId != 0)
        {
            mapUIDataId = 0;
            teleportSlotId = 0;
        }
        base.PushPool();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key is "btn_plus" or "btn_plus2")
            OnBtnPlus();
        else if (key is BtnTownIconUIKey or "spr_zoneIcon2" or "spr_zoneIcon2_s")
            AskToWalk();
    }

    // Asks whether to walk to the icon. The message box stores the destination, because the icon may be reused.
    void AskToWalk()
    {
        if (mapUIData is { } row && zoneId == SceneLoader.Instance.enterZoneId)
            PopUpMessageBox.Show(Localization.Get("UI_Teleport_Popup_Title"), Localization.Get("UI_Teleport_Popup_Msg2"), PopUpMessageBox.ePopupType.OkCancel, AutoMoveResult, obj: (zoneId, row));
    }

    static void AutoMoveResult(PopUpMessageBox.ePopupResult result, object? obj)
    {
        if (result != PopUpMessageBox.ePopupResult.Ok || obj is not (int zone, MapUIData row))
            return;
        if (zone != SceneLoader.Instance.enterZoneId || ZonePlayer.OwnCharacter is not { } hero)
            return;
        var goal = row.Place;
        var start = hero.GetCharacterAi().position with { Y = 0 };
        // Leads through a gate, because its signpost cannot be clicked.
        var isGate = DataManager.Instance.GetCharacterStatData(row.characterId) is { IsNotPickable: true };
        if (goal != start && !isGate)
            goal -= Vector3.Normalize(goal - start) * StopShort;
        if (PathFindManager.Instance.GetNearest(zone, goal, out var ground, hero.GetLocomotion().authBitBundle, walk: true, StopShort))
            ZonePlayer.Instance.CommandMove(eMoveMethod.AutoLong, ground.clampedPosition, auto: false);
    }

    /// <summary>Clears the callback for taps and <see cref="UseButton"/>, which were set for the icon's previous content.</summary>
    void RefreshBasicData()
    {
        EventSelect = null;
        UseButton = false;
    }

    void RefreshMapUIData()
    {
        // Finds the character, such as an NPC, for a row with the dataType position.
        var character = mapUIData?.dataType == eMapUIDataType.position ? DataManager.Instance.GetCharacterStatData(mapUIData.characterId) : null;
        isWarehouse = character?.Npc?.npcType == eNPCType.Storage;
        RefreshPlusBtn();
        if (mapUIData is not { } row)
            return;
        if (character is not null)
        {
            Fill(eIconType.NPC, character.Interaction?.mapIconSprite ?? "", character.Base?.name, character.Interaction?.npcdescription);
        }
        else if (row.IsTeleport())
        {
            var sprite = SpriteOf(row.iconType);
            Fill(sprite == "" ? eIconType.None : eIconType.Area, sprite, row.displayName, titleKey: null);
        }
        else
        {
            Fill(eIconType.None, sprite: "", nameKey: null, titleKey: null);
        }

        void Fill(eIconType type, string sprite, string? nameKey, string? titleKey)
        {
            SetIcon(type, sprite, NormalLook);
            SetName(string.IsNullOrEmpty(nameKey) ? "" : Localization.Get(nameKey));
            SetNickName(string.IsNullOrEmpty(titleKey) ? "" : Localization.Get(titleKey));
        }
    }

    void RefreshTeleportIcon()
    {
        if (teleportSlotId == 0 || FreeTeleportManager.Instance.GetFreeTeleport(teleportSlotId) is not { } spot)
            return;
        SetIcon(eIconType.Memory, spriteName: "", spot.bookmark == 1 ? FavouriteLook : NormalLook);
        SetName(spot.teleportName);
    }

    void RefreshPlusBtn()
    {
        var opensMap = mapUIData?.mapId > 0;
        SetVisible("btn_plus", opensMap);
        SetVisible("btn_plus2", opensMap);
    }

    void OnBtnPlus()
    {
        if (mapUIData is not { mapId: > 0 } row || WindowMap.OpenMap is not { } map)
            return;
        var hasMap = map.SetZoneMap(zoneId, row.mapId);
        if (hasMap)
            map.SetCenterPosition(row.Place);
    }
}
