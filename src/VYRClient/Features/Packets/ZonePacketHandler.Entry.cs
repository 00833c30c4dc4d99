using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Messages for spawning the player's character, and for updating it after a reconnection.
public partial class ZonePacketHandler
{
    /// <summary>Frames for which the screen stays covered after a respawn.</summary>
    const int RespawnTicks = 20;

    /// <summary>Runs once when the server has sent the player's position.</summary>
    public static Action? onZoneMySpawnInfoSuccess;

    /// <summary>Requests a revival.</summary>
    public static void SendZoneMySpawn(eSpawnType spawnType, int revivalScroll_mId) =>
        NetworkManager.Instance.SendPacket(new CS_ZoneReSpawn { spawnType = spawnType, revivalScroll_mId = revivalScroll_mId });

    [Packet(4015, typeof(SC_ZoneMySpawnInfo))]
    public void Process_SC_ZONE_MYSPAWN_INFO(IPacket packet)
    {
        if (!Succeeded(packet, out SC_ZoneMySpawnInfo recv))
        {
            SystemManager.RestartApp();
            return;
        }
        StreamingManager.SetStreamTarget((Vector3)recv.myPosition);
        var waiting = onZoneMySpawnInfoSuccess;
        onZoneMySpawnInfoSuccess = null;
        waiting?.Invoke();
    }

    [Packet(4003, typeof(SC_ZoneLoadingFinish))]
    public void Process_SC_ZONE_LOADING_FINISH(IPacket packet)
    {
        var recv = (SC_ZoneLoadingFinish)packet;
        switch (recv.result)
        {
            case eCommonResult.Success:
                QuestManager.Instance.OnZoneLoadingFinish();
                GraphManager.Instance.OnZoneLoadingFinish();
                ZoneManager.Instance.OnZoneLoadingFinish();
                return;
            case eCommonResult.AlreadyDisposeZone:
                if (DungeonManager.Instance.IsPartyDungeonZoneCurrentZone())
                    DungeonManager.Instance.AddNotifyAfterExitDungeon(Localization.Get("UIInstantParty_EndError")!, SceneLoader.Instance.enterZoneId);
                // Allows a new request to leave the zone, because an earlier request may still block it.
                ZoneUtil.ForgetZoneLeave();
                ZoneUtil.SendZoneLeave(eZoneChangeType.LastPosition);
                break;
            case eCommonResult.NotMatchNavmeshVersion:
                ShowNavmeshVersions(recv.value);
                break;
            default:
                PacketMsgHandler.ShowMsg(recv);
                SystemManager.RestartApp();
                return;
        }
        // Hides a raid's timer after an error.
        if (SceneLoader.Instance.GetZoneData() is { } zone && (zone.IsGuildRaidDungeon() || zone.IsWorldBossRaidDungeon()))
            UIManager.Hide<WidgetHudTime>();
    }

    static void ShowNavmeshVersions(long serverTicks)
    {
        var server = new DateTime(Math.Clamp(serverTicks, 0, DateTime.MaxValue.Ticks));
        var versions = Localization.Format("UIsystemMsgVersionError", ZoneManager.Instance.NavmeshTime().ToLocalTime(), server.ToLocalTime());
        PopUpMessageBox.Show(Localization.Get("UIsystemMsgDataSyncFail"), versions, PopUpMessageBox.ePopupType.Ok);
    }

    /// <summary>Spawns the player's character, also after a channel change, revival or teleport.</summary>
    [Packet(4007, typeof(SC_ZoneMySpawn))]
    public void Process_SC_ZONE_MYSPAWN(IPacket packet)
    {
        var recv = (SC_ZoneMySpawn)packet;
        ZoneUtil.OnZoneMySpawn();
        UIZoneHUD.OnZoneMySpawn(recv.result);
        if (!Succeeded(recv))
        {
            SystemManager.RestartApp();
            return;
        }
        GraphManager.Instance.OnZoneMySpawn();

        var own = ZonePlayer.Instance.PC;
        // Evaluated before the spawn below, which changes own and IsChannelChange.
        var isFirst = own == null;
        var isChannelChange = !isFirst && SceneLoader.Instance.IsChannelChange;
        var isRespawn = !isFirst && !isChannelChange;
        if (own == null)
            own = SpawnFirst(recv);
        else if (isChannelChange)
            ArriveOnChannel(own, recv.character);
        else
            Respawn(own, recv);
        if (own == null)
        {
            NetworkManager.ShowNetErrRestartAppPopup();
            return;
        }
        ContentsManager.Instance.OnSpawn(recv, isFirst);
        if (!isChannelChange)
            ShowSpawn(own, isRespawn);

        QuestManager.Instance.OnZoneMySpawn(delayTick: isRespawn ? RespawnTicks : 0);
        UIManager.Instance.OnZoneMySpawn();
        // Creates the mount of a character that has spawned on one.
        if (own.IsFlight || own.IsRide)
            own.Ride(own.GetCharacterAi().GetCharacterState());
    }

    static ZoneCharacterControl? SpawnFirst(SC_ZoneMySpawn recv)
    {
        SceneLoader.Instance.SetChannelChangeComplete();
        return ZoneManager.Instance.SpawnCharacter(recv.character, isMyPlayer: true, isSpawn: true, recv.spawnType);
    }

    static void ArriveOnChannel(ZoneCharacterControl own, Character character)
    {
        // Stores the character's actor id, because the server may have assigned a new one.
        ZonePlayer.Instance.ChangeMyZoneId(character.zId);
        StreamingManager.SetStreamTarget(own.Transform);
        SceneLoader.Instance.SetChannelChangeComplete();
        own.ResetCharacter(character);
    }

    static void Respawn(ZoneCharacterControl own, SC_ZoneMySpawn recv)
    {
        own.RespawnCharacter(recv.character, recv.spawnType);
        CameraFader.teleportFader.FadeIn(time: 1, RespawnTicks, isShowProgressText: false, isShowProgressSprite: true);
    }

    static void ShowSpawn(ZoneCharacterControl own, bool isRespawn)
    {
        EventManager.PCSpawn(isRespawn);
        if (UIZoneHUD.GetInstance() is { } hud)
            hud.Initialize(own);
        UIManager.Hide<PopupHudRestart>();
        UIManager.Instance.HideUI(UIName.POPUP_REVIVE_SCROLL);
    }

    // Ignores SC_ZoneSpawn and SC_Zone_SpawnFinish, because SC_SectionEvent contains the characters around the player.
    [Packet(4005, typeof(SC_ZoneSpawn))]
    public void Process_SC_ZONE_SPAWN(IPacket packet) { }

    [Packet(4081, typeof(SC_Zone_SpawnFinish))]
    public void Process_SC_ZONE_SPAWN_FINISH(IPacket packet) { }

    [Packet(1008, typeof(SC_LoginGameServer))]
    public void Process_SC_LOGINGAMESERVER(IPacket packet)
    {
        if (((SC_LoginGameServer)packet).result != eCommonResult.Success)
            NetworkManager.InsistOnRestart("UITitle_MsgReconnectFail");
    }

    /// <summary>Updates the character's data after a reconnection, because messages may have been lost.</summary>
    [Packet(6005, typeof(SC_Character_Select))]
    public void Process_SC_CHARACTER_SELECT(IPacket packet)
    {
        var recv = (SC_Character_Select)packet;
        // Ignores data of other characters, because players can switch characters only in the lobby.
        if (recv.result != eCommonResult.Success || recv.charGuId != AccountInfo.Instance.charGuId)
            return;
        LobbyPacketHandler.TakeCharacter(recv);
        AccountInfo.Instance.userInfo = recv.userInfo;
    }

    /// <summary>After a pause or reconnection, checks whether the player's zone and state match those on the server.</summary>
    [Packet(4121, typeof(SC_ZoneActorCheck))]
    public void Process_SC_ZoneActorCheck(IPacket packet)
    {
        var recv = (SC_ZoneActorCheck)packet;
        // Shows an error if the GameManager is missing, but continues, because GameManager.Instance creates it.
        if (!GameManager.IsInstall)
            NetworkManager.ShowNetErrRestartAppPopup();
        var game = GameManager.Instance;
        var wasPaused = game.appPauseActorChecking;
        game.appPauseActorChecking = false;
        game.fastLoginRunning = false;

        var own = ZonePlayer.OwnCharacter;
        var isSameZone = recv.zoneId == SceneLoader.Instance.enterZoneId;
        var isInNoZone = !isSameZone && recv.zoneId == 0;
        if (recv.result != eCommonResult.Success || isInNoZone)
            NetworkManager.ShowNetErrRestartAppPopup();
        else if (!isSameZone || own == null || own.GetCharacterAi().IsDead() != recv.isDead)
            GlobalPacketHandler.ShowBox("UINetworkErrorReturnLobbyMsg", static () => ZoneUtil.SendZoneLeave(eZoneChangeType.GoLobby));
        else if (!wasPaused)
            // Enters the client's channel again after a reconnection.
            SceneLoader.SendChannelChange();
    }
}
