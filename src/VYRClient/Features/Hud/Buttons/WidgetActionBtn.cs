using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Base class of HUD panels, with their common buttons and the chat preview.</summary>
[OptionalKeys("btn_jump", "btn_teleport", "btn_storage", "btn_expand", "btn_exitdungeon", "btn_inventory")]
public class WidgetActionBtn : UIVYRWidget
{
    Label? uiChatTextList, cacheChatLabel;

    /// <summary>Returns a nearby NPC of the type <paramref name="npcType"/>; null if there is none.</summary>
    /// <param name="npcTypeValue">required value of the NPC's own <c>npcTypeValue</c>; 0 accepts any value</param>
    public static ZoneCharacterControl? GetNPCNearZcc(eNPCType npcType, int npcTypeValue)
    {
        // Searches all characters, because the server sends only characters near the player.
        foreach (var zcc in ZoneManager.Instance.ZCCList)
        {
            var ai = zcc.GetCharacterAi();
            if (ai.IsNpc() && ai.GetNpcType() == npcType && (npcTypeValue == 0 || ai.GetNpcTypeValue() == npcTypeValue))
                return zcc;
        }
        return null;
    }

    public static void OnBtnInventory()
    {
        UIManager.Hide<PopupInventoryQuickSlot>();
        UIManager.Open<PopupInventory>();
        UIManager.Open<PopupCharacterStatus>();
        PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_EnterInven); // may show an advertisement
    }

    public static void OnBtnVillage()
    {
        var isInVillage = ZoneManager.GetZoneType(SceneLoader.Instance.enterZoneId, ZoneSettingData.eZoneType.Village);
        if (isInVillage)
            HudUtil.Toggle(UIName.WIDGET_HUD_VILLAGE_EXPAND);
        else
            Toast.Say("UIMenuOnlyInTown2");
    }

    /// <summary>Asks whether the player wants to leave the dungeon.</summary>
    public void OnBtnExitDungeon()
    {
        var zoneType = SceneLoader.Instance.GetZoneData()?.zoneType;
        if (SceneLoader.Instance.IsWorldRaidDungeun())
            PopUpMessageBox.ShowWorldRaidExit(ExitWorldRaidResult);
        else if (zoneType == ZoneSettingData.eZoneType.InstanceColosseum)
            ColosseumManager.instance.AskToLeave();
        else if (zoneType == ZoneSettingData.eZoneType.InstantDungeon && GuildRaidManager.IsGuildRaidZoneCurrentZone())
            DungeonUtil.ConfirmExit("GuildRaidMoveQ", ExitDungeonResult, "GuildRaidMove");
        else if (zoneType is ZoneSettingData.eZoneType.InstantDungeon or ZoneSettingData.eZoneType.ScenarioDungeon)
            DungeonUtil.ConfirmExit("UIInstantQuitConfirmScenario", ExitDungeonResult);
    }

    public void OnChatList(string text)
    {
        var shown = cacheChatLabel;
        if (shown == null)
            return;
        shown.Text = text.TrimEnd('\n');
        var lineEnd = shown.Text.IndexOf('\n');
        // Removes the oldest chat lines until the label can show the rest.
        while (lineEnd >= 0 && shown.IsCut)
        {
            shown.Text = shown.Text[(lineEnd + 1)..];
            lineEnd = shown.Text.IndexOf('\n');
        }
    }

    public void ClearChatList()
    {
        if (uiChatTextList != null)
            uiChatTextList.Text = "";
        OnChatList("");
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_jump": ZonePlayer.Instance.CommandJump(); break;
            case "btn_teleport": OnBtnTeleport(); break;
            case "btn_storage": OnBtnStorage(); break;
            case "btn_expand": OnBtnExpandMenu(); break;
            case "btn_exitdungeon": OnBtnExitDungeon(); break;
            case "btn_inventory": OnBtnInventory(); break;
        }
    }

    protected override void OnInit()
    {
        TryGetUIEventObject<Label>("lbl_chatlist", out uiChatTextList);
        TryGetUIEventObject<Label>("lbl_chat", out cacheChatLabel);
    }

    /// <summary>Opens the teleport window, unless a teleporter is near: players can talk to the NPC instead.</summary>
    static void OnBtnTeleport()
    {
        if (GetNPCNearZcc(eNPCType.Teleporter, npcTypeValue: 0) == null)
            UIManager.Open<WindowTeleportPVE>();
    }

    /// <summary>Opens the warehouse, unless a warehouse NPC is near: players can talk to the NPC instead.</summary>
    static void OnBtnStorage()
    {
        if (GetNPCNearZcc(eNPCType.Storage, npcTypeValue: 0) == null)
            UIManager.Open<WindowStorage>();
    }

    static void OnBtnExpandMenu() => HudUtil.Toggle(UIName.WIDGET_EXPAND_MENU);

    static void ExitWorldRaidResult(PopUpMessageBox.ePopupResult result, object? obj)
    {
        if (result == PopUpMessageBox.ePopupResult.Ok)
            ZoneUtil.SendZoneLeave(eZoneChangeType.GuildRaid); // also stands for the world raid
    }

    static void ExitDungeonResult(PopUpMessageBox.ePopupResult result, object? obj)
    {
        if (result != PopUpMessageBox.ePopupResult.Ok)
            return;
        // Leaves the party first. Without force, TryPartyOut would refuse while a party dungeon is open.
        PartyManager.Instance.TryPartyOut(force: true);
        // Leaves the dungeon. The server decides in which zone the player continues.
        ZoneUtil.SendZoneLeave(eZoneChangeType.None);
    }
}
