using VYRShareLib;

namespace VYRClient;

// Messages for entering a zone from the lobby.
public partial class LobbyPacketHandler
{
    /// <summary>The selected character's data, stored until the server accepts a zone that a developer has chosen.</summary>
    SC_Character_Select? _forDebugCharacterSelect;

    [Packet(6005, typeof(SC_Character_Select))]
    public void Process_SC_CHARACTER_SELECT(IPacket packet)
    {
        // Ignores the message that the server sends without a request after a reconnection.
        if (!sendStartGame)
            return;
        var recv = (SC_Character_Select)packet;
        if (recv.result != eCommonResult.Success)
        {
            AllowStart();
            if (recv.result is eCommonResult.AlreadyCharacterDelete or eCommonResult.AlreadyCharacterDeleteWait or eCommonResult.SelectedCharacterNotFound)
                ShowBox("UILobbyLoginFail", "UILobbyNoChar");
            VYRExtensions.DebugLog_eCommonResult("Process_SC_CHARACTER_SELECT Failed!", recv.result, failedInfo: null);
            return;
        }
        // Enters the character's own zone, unless a developer has chosen another one.
        if (lobbyManager == null || lobbyManager._forDebugForceZoneEnter == 0)
            SetZoneEnterCharacter(recv);
        else
            SendForceZoneEnter_Cheat(lobbyManager._forDebugForceZoneEnter, recv);

        var account = AccountInfo.Instance;
        account.userInfo = recv.userInfo;
        // Uses lastCharGuId if it belongs to one of the account's characters, otherwise charGuId.
        account.charGuId = account.GetMyCharacter(recv.userInfo.lastCharGuId) is null ? recv.charGuId : recv.userInfo.lastCharGuId;
        GameConfig.LoadCharacterData(GameConfig.Account?.account ?? "", NetworkManager.Instance.gameServerName, account.GetCurrentCharaceter()?.name ?? "");
        if (GameConfig.Character is { } settings)
            settings.serverSave = settings.GetConfigDataByDictionary<CharacterConfigData.Server>(recv.characterConfigDic);
    }

    [Packet(1061, typeof(SC_LobbySelectZone))]
    public void Process_SC_LOBBY_SELECT_ZONE(IPacket packet)
    {
        if (((SC_LobbySelectZone)packet).result == eCommonResult.Success && _forDebugCharacterSelect is { } recv)
            SetZoneEnterCharacter(recv);
    }

    public void SendForceZoneEnter_Cheat(int zoneId, SC_Character_Select recv)
    {
        _forDebugCharacterSelect = recv;
        NetworkManager.Instance.SendPacket(new CS_LobbySelectZone { reqZoneId = zoneId });
    }

    /// <summary>Resets several managers, passes them the character's data, and requests the character's zone.</summary>
    public void SetZoneEnterCharacter(SC_Character_Select recv)
    {
        AccountInfo.Instance.InitializeContents();
        TakeCharacter(recv);
        SendEnterZone();
    }

    /// <summary>Passes the server's data of the character to the managers, such as InventoryManager and SkillManager.</summary>
    public static void TakeCharacter(SC_Character_Select recv)
    {
        var account = AccountInfo.Instance;
        account.charGuId = recv.charGuId;
        account.SetStatGrowList(recv.statGrowList);
        BMShopManager.instance.SetBMUserInfo(recv.userState, recv.myServerGroupId);
        SkillManager.instance.ResetSkill(recv.skillList);
        SkillManager.instance.SetSkillSlot(recv.skillSlot);
        InventoryManager.instance.ResetBackPack(recv.backpackItemList);
        InventoryManager.instance.ResetEquip(recv.equipItemList);
        InventoryManager.instance.ResetPKDrops(recv.pkDropItemList);
        QuickSlotManager.instance.ResetQuickSlot(recv.quickSlotList);
        // Replaces the quests, unless the same character enters again and the server's list is empty.
        if (recv.questList.Count > 0 || account.lastEnteredCharGuId != recv.charGuId)
            QuestManager.Instance.RefreshList([.. recv.questList]);
        account.lastEnteredCharGuId = recv.charGuId;
        AchievementManager.instance.ResetAchievement(recv.achievementList);
        PetManager.instance.ResetPetList(recv.petList);
        DungeonManager.Instance.SetTimeLimitZoneList(recv.timeLimitZoneList);
        StatRuneManager.instance.SetStatRuneList(recv.statRuneList);
        CollectionManager.instance.ResetCollection(recv.collectionsList);
    }

    void SendEnterZone()
    {
        SceneLoader.Instance.SetChannelSceneInfo(eZoneChangeType.LobbyToZoneEnter);
        ZoneUtil.SendZoneInfoRequest();
        NetworkManager.Instance.onClosed = NetworkManager.Instance.OnGameClosed;
        NetworkManager.Instance.onNetworkError = NetworkManager.Instance.OnGameError;
    }
}
