/*
 * Shows the destinations of a teleporter as buttons on the world map and turns a click into a
 * request to change zones. Open reuses or creates the card, shows it and lets PlaceButtons refill
 * it from the button pool. A click reaches OnSelectWorldBtn, which stores the target in two fields
 * and asks the player to confirm. The message box later calls OnWarningEnter, which reads those
 * fields and passes them to OnClickTeleport, so they must stay unchanged while the question is
 * open.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The world map with a button for each destination of a teleporter.</summary>
public class CardMapWorld : UICard
{
    const int PooledButtons = 13;

    /// <summary>
    /// Clicks are ignored while this is None, so Open must set it. It does not filter the buttons:
    /// PlaceButtons adds both types of destination.
    /// </summary>
    public eWorldType worldMapType = eWorldType.None;

    /// <summary>
    /// Remembers the buttons in use, so that the next PlaceButtons can return them to the pool
    /// before it takes new ones.
    /// </summary>
    readonly List<CardMapWorldBtn> listWorldMapBtn = [];
    short targetZone, targetSpawner;

    public static CardMapWorld? Open(Transform parent, eWorldType type)
    {
        var card = UIManager.Find<CardMapWorld>();
        if (card == null)
            card = CardGrid.Show<CardMapWorld>(parent.Object);
        if (card == null)
            return null;
        card.worldMapType = type;
        card.SetUIParent(parent);
        card.Show();
        card.PlaceButtons();
        return card;
    }

    [PublicAPI] public static void Close() => UIManager.Hide<CardMapWorld>();
    public static bool IsTeleportType(eWorldType type) => type is eWorldType.UITeleportPVE or eWorldType.UITeleportPVP;

    public static void CreateCardPool() => CardPool.Create<CardMapWorldBtn>(PooledButtons, static button => button.PushCard());

    public static CardMapWorldBtn PopWorldMapCard() => ResourceManager.PopType<CardMapWorldBtn>();

    public void PushAllWorldMapCard() => CardPool.PushAll(listWorldMapBtn);

    public void OnSelectWorldBtn(UICard? card)
    {
        // Stops if the button has no destination. Despite its name, GetWorldMapZoneId returns a zone and a spawner.
        if (card is not CardMapWorldBtn { data.id: var id } || DataManager.Instance.GetWorldMapZoneId(id) is not [var zone, var spawner, ..])
            return;
        targetZone = (short)zone;
        targetSpawner = (short)spawner;
        if (!IsTeleportType(worldMapType) || DataManager.Instance.GetZoneSettingData(targetZone) is not { } setting)
            return;
        // Goes by the destination's own type, not by worldMapType, because the map mixes both. A
        // PVP button therefore shows the PVP warning even if the PVE window opened the map.
        switch ((eWorldType)DataManager.Instance.GetWorldMapType(id))
        {
            case eWorldType.UITeleportPVP: WarningPVP(); break;
            case eWorldType.UITeleportPVE: ConfirmMoveToPVE(Localization.Get(setting.zoneNameKey)); break;
        }
    }

    public override void OnEnableUI()
    {
        if (ZonePlayer.OwnCharacter is not { } hero || SceneLoader.Instance.GetZoneData() is not { } zone)
            return;
        SetLabel("lbl_zoneName", Localization.Get(zone.zoneNameKey));
        if (zone.GetAreaSettingDataByPosition(hero.GetLocomotion().Position) is { } area)
            SetLabel("lbl_areaName", Localization.Get(area.areaNameKey));
    }

    /// <summary>Requests a teleport to another zone. The zone changes when the server replies.</summary>
    static void OnClickTeleport(int zoneId, int spawnerId)
    {
        if (zoneId != SceneLoader.Instance.enterZoneId)
        {
            var destinations = DataManager.Instance.loaderWorldMapData.GetWorldMapDataList().Values;
            // The request needs the id of the map row, but only zone and spawner were stored, so
            // the row is searched again. For zone 12 and spawner 3, it sends the id of the first
            // row that has both numbers. First throws if there is no such row.
            ZoneUtil.SendZoneMove(eZoneMoveType.None, destinations.First(row => row.zoneId == zoneId && row.spawnerId == spawnerId).id);
        }
        UIManager.Hide<WindowTeleportPVE>();
        UIManager.Hide<WindowTeleportPVP>();
    }

    void PlaceButtons()
    {
        CreateCardPool();
        PushAllWorldMapCard();
        eWorldType[] types = [eWorldType.UITeleportPVE, eWorldType.UITeleportPVP];
        foreach (var row in types.SelectMany(type => DataManager.Instance.loaderWorldMapData.GetWorldMapDatas((short)type, isIncludeNotViewData: false)))
        {
            // Skips the current zone, because OnClickTeleport sends no request for it.
            if (row.zoneId == SceneLoader.Instance.enterZoneId)
                continue;
            var button = PopWorldMapCard();
            button.SetUIParent(GetUIEventObject("obj_buttons")!.Object, setAnchor: false);
            button.Object.Name = $"destination{row.id}";
            // PushCard sets data to null, and Refresh does nothing without it, so a pooled button
            // needs its row again before it is shown.
            button.data = row;
            button.EventSelect = OnSelectWorldBtn;
            button.Show();
            listWorldMapBtn.Add(button);
        }
    }

    void ConfirmMoveToPVE(string? destination) => Ask("UIHUDTeleport1", Localization.Format("UIHUDTeleport2", destination));
    void WarningPVP() => Ask("UITeleportPVP", Localization.Get("UITeleportMsgPKWarning"));
    void Ask(string titleKey, string? question) => PopUpMessageBox.Show(Localization.Get(titleKey), question, PopUpMessageBox.ePopupType.OkCancel, OnWarningEnter);

    void OnWarningEnter(PopUpMessageBox.ePopupResult result, object? obj)
    {
        if (result == PopUpMessageBox.ePopupResult.Ok)
            OnClickTeleport(targetZone, targetSpawner);
        else
            Toast.Say("UIMapMoveCalceled1");
    }
}
