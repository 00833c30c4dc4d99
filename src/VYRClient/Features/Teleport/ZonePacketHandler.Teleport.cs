/*
 * Sends the teleport requests to the server and processes its replies. The send methods leave the
 * saved positions alone; a reply handler changes them in FreeTeleportManager and then calls
 * RefreshSavedPlaces, in that order, so that the lists are redrawn with the new data. Apart from
 * the handler that receives the whole list, the handlers first call Succeeded and stop if the
 * request failed.
 */
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    public static void AskServerFreeTeleportList()
    {
        NetworkManager.Instance.SendPacket(new CS_FreeTeleportList());
        // Marks the stored list as out of date until SetTeleportList sets the flag again. The old
        // positions stay readable in the meantime.
        FreeTeleportManager.Instance.isInitTeleportFree = false;
    }

    public static void FreeTeleportMove(int slotId, int useItem_mId)
    {
        // Sends nothing if the player cannot teleport now. The slot number must fit in a byte: 256
        // would become 0, but OfferSlot stops offering more slots at 30.
        if (ZonePlayer.Instance.CanTeleport())
            NetworkManager.Instance.SendPacket(new CS_FreeTeleportMove { slotmId = (byte)slotId, useItem_mId = useItem_mId });
    }

    public static void SendMapTeleportMove(MapTeleportInfo teleportInfo)
    {
        if (ZonePlayer.Instance.CanTeleport())
            NetworkManager.Instance.SendPacket(new CS_MapTeleportMove { teleportInfo = teleportInfo });
    }

    public static void SendDungeonElevator(int id) => NetworkManager.Instance.SendPacket(new CS_DungeonEleavtor { id = id });

    /// <summary>Requests to save the character's position as a teleport destination. The server already knows the position.</summary>
    public static void FreeTeleportSave(int slotId, string teleportName) =>
        NetworkManager.Instance.SendPacket(new CS_FreeTeleportSave { slotmId = (byte)slotId, teleportName = teleportName });

    public static void FreeTeleportRemove(int slotId) => NetworkManager.Instance.SendPacket(new CS_FreeTeleportRemove { slotmId = (byte)slotId });

    public static void FreeTeleportRename(int slotId, string teleportName) =>
        NetworkManager.Instance.SendPacket(new CS_FreeTeleportRename { slotmId = (byte)slotId, teleportName = teleportName });

    public static void FreeTeleportBookmark(int slotId) => NetworkManager.Instance.SendPacket(new CS_FreeTeleportBookMark { slotmId = (byte)slotId });

    public static void FreeTeleportBookmarkRemove(int slotId) =>
        NetworkManager.Instance.SendPacket(new CS_FreeTeleportBookMark_Remove { slotmId = (byte)slotId });

    /// <summary>
    /// Takes the mId of the item to use up, not a slot number. The reply brings the new number of
    /// slots.
    /// </summary>
    public static void FreeTeleportSlotExtend(int useItem_mId) =>
        NetworkManager.Instance.SendPacket(new CS_FreeTeleportSlotExtend { useItem_mId = useItem_mId });

    [Packet(11001, typeof(SC_FreeTeleportList))]
    public void Process_SC_FREE_TELEPORT_LIST(IPacket packet)
    {
        var recv = (SC_FreeTeleportList)packet;
        // Replaces all saved positions and the slot count together, and sets isInitTeleportFree.
        FreeTeleportManager.Instance.SetTeleportList(recv.slotCount, recv.freeTeleportList);
        RefreshSavedPlaces();
    }

    [Packet(11003, typeof(SC_FreeTeleportMove))]
    public void Process_SC_FREE_TELEPORT_MOVE(IPacket packet)
    {
        if (!Succeeded(packet))
            return;
        // Clears popups and windows only after the server has accepted the move, so a refused
        // request leaves them open.
        UIManager.Instance.AllHide(UIType.Popup, fromUI: null);
        UIManager.Instance.AllHide(UIType.Window, fromUI: null);
        Toast.Say("UIFreeTeleportSucceded1");
    }

    [Packet(11005, typeof(SC_FreeTeleportSave))]
    public void Process_SC_FREE_TELEPORT_SAVE(IPacket packet)
    {
        if (!Succeeded(packet, out SC_FreeTeleportSave recv))
            return;
        // Adds the new position. Despite its name, freeTeleportList is only this position.
        if (recv.freeTeleportList is { } newPosition)
            FreeTeleportManager.Instance.AddTeleportSpot(newPosition);
        Toast.Say("UIFreeTeleportMsgExpansionSuccess"); // despite its name, the text is "Location saved."
        RefreshSavedPlaces();
    }

    [Packet(11007, typeof(SC_FreeTeleportRemove))]
    public void Process_SC_FREE_TELEPORT_REMOVE(IPacket packet)
    {
        if (!Succeeded(packet, out SC_FreeTeleportRemove recv))
            return;
        // Deletes the slot named in the reply. If the list has no such slot, it stays as it is.
        FreeTeleportManager.Instance.DeleteTeleportSpot(recv.slotId);
        RefreshSavedPlaces();
    }

    /// <summary>
    /// The reply carries the whole position, not just the name, so it can replace the old entry.
    /// The bookmark handlers below work the same way and share ChangeSavedPlace.
    /// </summary>
    [Packet(11009, typeof(SC_FreeTeleportRename))]
    public void Process_SC_FREE_TELEPORT_RENAME(IPacket packet)
    {
        var recv = (SC_FreeTeleportRename)packet;
        ChangeSavedPlace(recv, recv.freeTeleportList);
    }

    [Packet(11011, typeof(SC_FreeTeleportBookMark))]
    public void Process_SC_FREE_TELEPORT_BOOKMARK(IPacket packet)
    {
        var recv = (SC_FreeTeleportBookMark)packet;
        ChangeSavedPlace(recv, recv.freeTeleportList);
    }

    [Packet(11013, typeof(SC_FreeTeleportBookMark_Remove))]
    public void Process_SC_FREE_TELEPORT_BOOKMARK_REMOVE(IPacket packet)
    {
        var recv = (SC_FreeTeleportBookMark_Remove)packet;
        ChangeSavedPlace(recv, recv.freeTeleportList);
    }

    [Packet(11015, typeof(SC_FreeTeleportSlotExtend))]
    public void Process_SC_FREE_TELEPORT_SLOT_EXTEND(IPacket packet)
    {
        if (!Succeeded(packet, out SC_FreeTeleportSlotExtend recv))
            return;
        Toast.Say("UIFreeTeleportExpansionSucceded1");
        // The reply holds the new total, not the number of slots added: going from 10 slots to 11,
        // it contains 11.
        FreeTeleportManager.Instance.ExtendFreeTelepotSlot(recv.slotCount);
        RefreshSavedPlaces();
    }

    [Packet(11017, typeof(SC_MapTeleportMove))]
    public void Process_SC_MAP_TELEPORT_MOVE(IPacket packet)
    {
        // Success is only reported as an achievement here; no saved position changes.
        if (Succeeded(packet))
            PlatformManager.Instance.OnAchievementClear(ThirdPartySymbols._ACHIEVEMENT_Teleport);
    }

    /// <summary>Shows the error if the request failed.</summary>
    [Packet(11021, typeof(SC_DungeonElevator))]
    public void Process_SC_DUNGEON_ELEVATOR(IPacket packet) => Succeeded(packet);

    /// <param name="changed">the saved position with its new name or bookmark; null if the reply does not contain it</param>
    static void ChangeSavedPlace(IPacket reply, FreeTeleport? changed)
    {
        if (!Succeeded(reply))
            return;
        // Replaces the entry with the same slot number, so the list stays sorted without another
        // sort. Without a position in the reply, the old entry stays, but the lists are still
        // redrawn.
        if (changed != null)
            FreeTeleportManager.Instance.UpdateTeleportList(changed);
        RefreshSavedPlaces();
    }

    /// <summary>
    /// Redraws both forms of the list, beside the map and as a popup. Call it after
    /// FreeTeleportManager has changed, not before.
    /// </summary>
    static void RefreshSavedPlaces()
    {
        UIManager.Refresh<CardMapMemory>();
        UIManager.Refresh<PopupMemory>();
    }
}
