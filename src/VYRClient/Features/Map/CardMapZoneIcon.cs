using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A mark on the map: a person, a place, a saved place or a plain sprite.</summary>
public class CardMapZoneIcon : UICard
{
    public const string BtnTownIconUIKey = "btn_townIcon";
    const float StopShort = 5;
    static readonly string[] Looks = ["obj_town", "obj_area", "obj_memory", "spr_icon", "spr_selected"];

    public Vector3 originalWorldPosition;

    public int zoneId { get; private set; }
    public MapUIData? mapUIData { get; private set; }
    public int teleportSlotId { get; private set; }
    public bool isWarehouse { get; private set; }

    public static string SpriteOf(eMapUIIconType type) => type switch
    {
        eMapUIIconType.town => "map_icon_town",
        eMapUIIconType.huntingArea => "map_icon_hunt",
        eMapUIIconType.dungeon => "map_icon_dungeon",
        eMapUIIconType.basecamp => "map_icon_basecamp",
        _ => "",
    };

    public void SetSprite(string spriteName)
    {
        SetVisible("spr_icon", true);
        SetSprite("spr_icon", spriteName);
    }

    public void SetCharacter(int zone, MapUIData row, string sprite, string? nameKey, bool keepsWarehouse)
    {
        (zoneId, mapUIData, isWarehouse) = (zone, row, keepsWarehouse);
        SetVisible("obj_town", true);
        SetSprite("spr_townIcon", sprite);
        SetLabel("lbl_townNpcTitle1", Localization.Get(nameKey));
    }

    public void SetPlace(int zone, MapUIData row)
    {
        (zoneId, mapUIData) = (zone, row);
        SetVisible("obj_area", true);
        SetSprite("spr_zoneIcon2", SpriteOf(row.iconType));
        SetLabel("lbl_areaZoneName1", Localization.Get(row.displayName));
        SetVisible("btn_plus", row.mapId > 0);
    }

    public void SetSavedPlace(FreeTeleport spot)
    {
        teleportSlotId = spot.slotId;
        SetVisible("obj_memory", true);
        SetLabel("lbl_memoryZoneName1", spot.bookmark == 1 ? $"★ {spot.teleportName}" : spot.teleportName);
    }

    public void Select(bool isSelected) => SetVisible("spr_selected", isSelected);

    public override void PushPool()
    {
        (mapUIData, teleportSlotId, isWarehouse, EventSelect) = (null, 0, false, null);
        Transform.LocalRotation = Quaternion.Identity;
        foreach (var look in Looks)
            SetVisible(look, false);
        Object.SetActive(false);
    }

    public override void Refresh() { }
    public override void OnEnableUI() { }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key is "obj_area" or "obj_memory")
            EventSelect?.Invoke(this);
        else if (key == "btn_plus" && mapUIData is { } row && WindowMap.OpenMap is var map && map != null)
            map.SetZoneMap(zoneId, row.mapId, true, true);
        else if (key == BtnTownIconUIKey)
            PopUpMessageBox.Show(Localization.Get("UI_Teleport_Popup_Title"), Localization.Get("UI_Teleport_Popup_Msg2"),
                PopUpMessageBox.ePopupType.OkCancel, AutoMoveResult, obj: (zoneId, originalWorldPosition));
    }

    protected override void OnInit() { }

    static void AutoMoveResult(PopUpMessageBox.ePopupResult result, object? obj)
    {
        if (result != PopUpMessageBox.ePopupResult.Ok || obj is not (int zone, Vector3 target) || zone != SceneLoader.Instance.enterZoneId
            || ZonePlayer.OwnCharacter is var hero && hero == null)
            return;
        var way = target - hero.GetCharacterAi().position with { Y = 0 };
        if (way != Vector3.Zero)
            target -= Vector3.Normalize(way) * StopShort;
        if (PathFindManager.Instance.GetNearest(zone, target, out var ground, hero.GetLocomotion().authBitBundle, true, StopShort))
            ZonePlayer.Instance.CommandMove(eMoveMethod.AutoLong, ground.clampedPosition, true);
    }
}
