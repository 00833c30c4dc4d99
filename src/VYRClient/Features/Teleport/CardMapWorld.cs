using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The map of the world with a button for each destination of a teleporter.</summary>
public class CardMapWorld : UICard
{
    public eWorldType worldMapType = eWorldType.None;

    public static CardMapWorld? Open(Transform parent, eWorldType type)
    {
        if (MapCards.Create<CardMapWorld>(UIName.CARD_MAP_WORLD, parent) is var card && card == null)
            return null;
        card.worldMapType = type;
        foreach (var row in DataManager.Instance.loaderWorldMapData.GetWorldMapDataList().Values.Where(row => row.view == 1))
        {
            if (MapCards.Create<CardMapWorldBtn>(UIName.CARD_MAP_WORLD_BTN, card.GetUIEventObject("obj_buttons")!.Transform) is var button && button == null)
                continue;
            button.Object.Name = $"destination{row.id}";
            button.data = row;
            button.EventSelect = _ => card.OnSelectWorldBtn(row);
            button.Refresh();
        }
        return card;
    }

    public static bool IsTeleportType(eWorldType type) => type is eWorldType.UITeleportPVE or eWorldType.UITeleportPVP;

    public override void Refresh()
    {
        if (ZonePlayer.OwnCharacter is var hero && hero == null || SceneLoader.Instance.GetZoneData() is not { } zone)
            return;
        SetLabel("lbl_zoneName", Localization.Get(zone.zoneNameKey));
        if (zone.GetAreaSettingDataByPosition(hero.GetCharacterAi().position) is { } area)
            SetLabel("lbl_areaName", Localization.Get(area.areaNameKey));
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }

    void OnSelectWorldBtn(WorldMapData row)
    {
        if (!IsTeleportType(worldMapType) || DataManager.Instance.GetZoneSettingData(row.zoneId) is not { } zone)
            return;
        if (row.worldType == (int)eWorldType.UITeleportPVP)
            Ask("UITeleportPVP", Localization.Get("UITeleportMsgPKWarning"));
        else
            Ask("UIHUDTeleport1", Localization.Format("UIHUDTeleport2", Localization.Get(zone.zoneNameKey)));

        void Ask(string title, string? question) =>
            PopUpMessageBox.Show(Localization.Get(title), question, PopUpMessageBox.ePopupType.OkCancel, OnWarningEnter, obj: row);
    }

    static void OnWarningEnter(PopUpMessageBox.ePopupResult result, object? obj)
    {
        if (result == PopUpMessageBox.ePopupResult.Ok && obj is WorldMapData row)
            OnClickTeleport(row);
        else
            Toast.Say("UIMapMoveCalceled1");
    }

    static void OnClickTeleport(WorldMapData row)
    {
        if (row.zoneId != SceneLoader.Instance.enterZoneId)
            ZoneUtil.SendZoneMove(eZoneMoveType.None, row.id);
        UIManager.Instance.HideUI(UIName.WINDOW_TELEPORT_PVE);
        UIManager.Instance.HideUI(UIName.WINDOW_TELEPORT_PVP);
    }
}
