using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Messages that update the player's character and the characters around it.
public partial class ZonePacketHandler
{
    const float BodySeconds = 5;

    /// <summary>Applies events around the player. Adds new characters before the fights, and removes characters after them.</summary>
    [Packet(4039, typeof(SC_SectionEvent))]
    public void Process_SC_SECTION_EVENT(IPacket packet)
    {
        if (ZonePlayer.OwnCharacter == null)
            return;
        var recv = (SC_SectionEvent)packet;
        var zone = ZoneManager.Instance;
        foreach (var character in recv.appearCharList)
            Appear(zone, recv, character, isSpawn: false);
        foreach (var character in recv.spawnCharList)
            Appear(zone, recv, character, isSpawn: true);
        foreach (var drop in recv.dropItemInfoList)
            zone.ProcessDropItem(drop);
        zone.ProcessBattleEvent(recv.battlePackageList);
        zone.ProcessCharacterUpdateEvent(recv.charUpdatePackageList);
        foreach (var zId in recv.disappearCharList)
            Disappear(zone, zId, recv.disappearDetailDic.GetValueOrDefault(zId));
        // Removes dead characters after BodySeconds, except the player's own.
        foreach (var zId in recv.dieCharList)
            zone.RemoveCharacterWithoutPC(zId, delay: BodySeconds);
        foreach (var (_, path) in recv.positionDic)
        {
            if (path is not null)
                zone.ProcessMovePath(path);
        }
        // Moves players who are still visible beyond the server's view distance, or removes them if they have stopped.
        foreach (var (_, path) in recv.unManagedDetailPositionDic)
        {
            if (path is not null)
                zone.ProcessUnmanagedMovePath(path);
        }
        // Notifies the server of removed characters beyond its view distance.
        zone.SendDeleteCharacterInfo();
    }

    static void Appear(ZoneManager zone, SC_SectionEvent recv, Character c, bool isSpawn)
    {
        try
        {
            var zcc = zone.FindCharacterByZid(c.zId);
            var alsoDisappears = CheckDuplicateList(c.zId, recv.disappearCharList, recv.dieCharList);
            if (alsoDisappears)
            {
                // Updates the character if it exists. CheckDuplicateList has deleted it from the lists of characters to remove.
                if (zcc != null)
                    zcc.ResetCharacter(c);
                return;
            }
            if (zcc == null)
            {
                zcc = zone.SpawnCharacter(c, isMyPlayer: false, isSpawn, eSpawnType.None);
            }
            else
            {
                var wasUnmanaged = zone.RemoveUnmanagedList(zcc);
                // Only resets players who return into the server's view distance, so that they keep their current position.
                if (wasUnmanaged)
                    zcc.ResetCharacter(c);
                else
                    zcc.RespawnCharacter(c, eSpawnType.None);
            }

            var party = PartyManager.Instance;
            if (party.IsParty && party.IsPartyMember(c.name))
                party.RefreshPartyNameCardColor();
            if (zcc != null && (c.characterState is eCharacterState.Ride or eCharacterState.Flight))
                zcc.Ride(c.characterState);
        }
        catch (Exception failure)
        {
            Log.Error($"The character {c.characterId} with the id {c.zId} can't be shown: {failure}");
        }
    }

    /// <summary>Removes a character from both lists. False if it was in neither.</summary>
    public static bool CheckDuplicateList(int zId, List<int> disappear, List<int> die)
    {
        var disappears = disappear.Remove(zId);
        var dies = die.Remove(zId);
        return disappears || dies;
    }

    static void Disappear(ZoneManager zone, int zId, MovePath? lastPath)
    {
        var zcc = zone.FindCharacterByZid(zId);
        if (zcc == null || zcc.IsMyPC)
            return;
        // Tries to keep moving players visible beyond the server's view distance, until they stop.
        var isUnmanaged = lastPath is not null && zone.AddUnmanagedList(zcc, lastPath.moveType);
        if (!isUnmanaged)
            zone.RemoveCharacter(zcc, delay: 0);
    }

    [Packet(4031, typeof(SC_ZoneLayerSpawn))]
    public void Process_SC_ZONE_LAYER_SPAWN(IPacket packet)
    {
        if (!((SC_ZoneLayerSpawn)packet).isEnter)
            GraphManager.Instance.OnExitLayer();
    }

    /// <summary>Handles the reply to a move request: shows an error, moves the character back, or starts a flight.</summary>
    [Packet(4009, typeof(SC_MovePath))]
    public void Process_SC_MOVE(IPacket packet)
    {
        var recv = (SC_MovePath)packet;
        var own = ZonePlayer.OwnCharacter;
        var path = recv.movePath;
        if (recv.result is eCommonResult.NPCUnavailableDistance or eCommonResult.NotEnoughMoney)
            PacketMsgHandler.ShowMsg(recv);
        else if (own != null && recv.result != eCommonResult.Success)
            // Moves the character back to its position on the server.
            own.MovePosition(path.dest, isStop: true, isCorrection: true);
        else if (own != null && path.IsFlight())
            StartFlight(own, path);
    }

    static void StartFlight(ZoneCharacterControl own, MovePath path)
    {
        var hasStarted = own.MoveFlight(path.flightId, (Vector3)path.flightRndPos, path.processingTime);
        if (!hasStarted)
            return;
        if (UIZoneHUD.GetInstance() is { } hud)
        {
            hud.HideWidgetUI();
            hud.HideLockUI();
        }
        GameManager.Instance.ApplyFlightMode(isFlight: true);
    }

    [Packet(4064, typeof(SC_Zone_CharacterInfo))]
    public void Process_SC_ZONE_CHARACTER_INFO(IPacket packet)
    {
        var recv = (SC_Zone_CharacterInfo)packet;
        if (recv.result != eCommonResult.Success)
            return;
        var isPartyChanged = false;
        foreach (var c in recv.CharList)
        {
            if (ZoneManager.Instance.FindCharacterByZid(c.zId) is { } zcc)
            {
                zcc.ResetCharacter(c);
                if (zcc.GetCharacterAi().GetNpcType() == eNPCType.Fountain)
                    FountainUpdate(zcc, c.objectActionType);
            }
            isPartyChanged |= PartyManager.Instance.UpdatePartyMember(c.partyId, c.charGuId, c.name);
        }
        if (isPartyChanged)
            PartyManager.Instance.RefreshPartyUI();
    }

    /// <summary>Does nothing: SC_SectionEvent lists the characters that disappear.</summary>
    [Packet(4071, typeof(SC_Zone_CharacterInfo_Delete))]
    public void Process_SC_ZONE_CHARACTERINFO_DELETE(IPacket packet) { }

    /// <summary>Despite its name, this message only changes the player's own guild, emblem or party.</summary>
    [Packet(4040, typeof(SC_ChangeEquip))]
    public void Process_SC_CHANGE_EQUIP(IPacket packet)
    {
        var recv = (SC_ChangeEquip)packet;
        var own = ZonePlayer.OwnCharacter;
        if (own == null)
            return;
        var rules = own.GetCharacterAi();
        switch (recv.equipType)
        {
            case eEquipSlot.Guild:
                rules.SetGuildId(recv.equipId);
                break;
            case eEquipSlot.GuildEmblem:
                rules.SetGuildEmblemId((int)recv.equipId);
                break;
            case eEquipSlot.Party:
                rules.SetPartyId((int)recv.equipId);
                if (PartyManager.Instance.IsParty)
                    PartyManager.Instance.RefreshPartyUI();
                break;
        }
    }

    [Packet(4049, typeof(SC_PVPWin))]
    public void Process_SC_ZONE_NOTIFY_WIN(IPacket packet)
    {
        var recv = (SC_PVPWin)packet;
        var own = ZonePlayer.OwnCharacter;
        if (own == null || recv.winType != eNotifyWinType.PVP || recv.attackerzId != own.GetCharacterAi().zId)
            return;
        EventManager.PVPWinEvent();
        if (recv.gold < 1 || ZoneManager.Instance.FindCharacterByZid(recv.targetzId) is not { } loser)
            return;
        var text = Localization.Format("UIResurrectPKGolddrop", loser.GetCharacterAi().GetName(), recv.gold);
        ChatManager.Instance.Announce(text);
    }
}
