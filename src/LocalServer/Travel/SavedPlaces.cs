/*
 * Answers the requests to list, save, rename, bookmark, remove and visit a character's saved
 * places, and to add slots. The places are in the character's Places list and are identified by
 * slotId, which Find looks up. Handlers that change the list, a place or the slot count call
 * player.Save before they reply. A visit is checked by Travel, paid for with a scroll and then
 * carried out by Teleports.Go.
 */
using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>Positions that a character saves in numbered slots and teleports to with a scroll.</summary>
static class SavedPlaces
{
    /// <summary>
    /// MostSlots limits Extend: at 29 slots one more can be added, at 30 the request is refused.
    /// LongestName counts UTF-16 units, so a character outside the basic plane takes two.
    /// </summary>
    const int MostSlots = 30, LongestName = 16;

    public static void Register(GameServer server)
    {
        server.InZone<CS_FreeTeleportList, SC_FreeTeleportList>((player, _) => new() { slotCount = SlotCount(player), freeTeleportList = player.Character.Places });
        server.InZone<CS_FreeTeleportSave, SC_FreeTeleportSave>(Save);
        server.InZone<CS_FreeTeleportRename, SC_FreeTeleportRename>(Rename);
        // Setting and removing a bookmark share SetBookmark and differ only in the value 1 or 0.
        // Its null result means that the slot is empty.
        server.InZone<CS_FreeTeleportBookMark, SC_FreeTeleportBookMark>((player, request) =>
            SetBookmark(player, request.slotmId, bookmark: 1) is { } place
                ? new() { freeTeleportList = place }
                : new() { result = eCommonResult.NoFreeTeleportTargetmId });
        server.InZone<CS_FreeTeleportBookMark_Remove, SC_FreeTeleportBookMark_Remove>((player, request) =>
            SetBookmark(player, request.slotmId, bookmark: 0) is { } place
                ? new() { freeTeleportList = place }
                : new() { result = eCommonResult.NoFreeTeleportTargetmId });
        server.InZone<CS_FreeTeleportRemove, SC_FreeTeleportRemove>(Remove);
        server.InZone<CS_FreeTeleportSlotExtend, SC_FreeTeleportSlotExtend>(Extend);
        server.InZone<CS_FreeTeleportMove, SC_FreeTeleportMove>(Move);
    }

    static SC_FreeTeleportSave Save(Player player, CS_FreeTeleportSave request)
    {
        var position = player.Actor.Position;
        // Slots are numbered from 1. With a slot count of 5, slots 1 to 5 are accepted, and 0 and
        // 6 are refused.
        if (request.slotmId < 1 || request.slotmId > SlotCount(player))
            return new() { result = eCommonResult.NoFreeTeleportSlot };
        // An occupied slot is never overwritten; the player must remove its place first. This
        // keeps slot ids unique, which Find relies on because it returns only the first match.
        if (Find(player, request.slotmId) is not null)
            return new() { result = eCommonResult.AlreadyFreeTeleportmId };
        if (!IsValidName(request.teleportName))
            return new() { result = eCommonResult.InvalidName };
        if (player.Actor.State == eCharacterState.Flight || !ServerTables.All.loaderZoneSetting.IsFreeTeleportArea(player.Zone.Id, position))
            return new() { result = eCommonResult.InvalidFreeTeleportArea };
        // Only X and Z are stored, so the height is lost; Move has to build its goal without it.
        var place = new FreeTeleport
        {
            slotId = request.slotmId,
            teleportName = request.teleportName,
            zoneId = player.Zone.Id,
            positionX = position.X,
            positionZ = position.Z,
        };
        player.Character.Places.Add(place);
        player.Save();
        return new() { freeTeleportList = place };
    }

    static SC_FreeTeleportRename Rename(Player player, CS_FreeTeleportRename request)
    {
        if (Find(player, request.slotmId) is not { } place)
            return new() { result = eCommonResult.NoFreeTeleportTargetmId };
        if (!IsValidName(request.teleportName))
            return new() { result = eCommonResult.InvalidName };
        // Find returns the object in the character's list, so this assignment changes the list's
        // entry and Save stores it.
        place.teleportName = request.teleportName;
        player.Save();
        return new() { freeTeleportList = place };
    }

    static FreeTeleport? SetBookmark(Player player, byte slotId, byte bookmark)
    {
        if (Find(player, slotId) is not { } place)
            return null;
        place.bookmark = bookmark;
        player.Save();
        return place;
    }

    static SC_FreeTeleportRemove Remove(Player player, CS_FreeTeleportRemove request)
    {
        if (Find(player, request.slotmId) is not { } place)
            return new() { result = eCommonResult.NoFreeTeleportTargetmId };
        player.Character.Places.Remove(place);
        player.Save();
        return new() { slotId = place.slotId };
    }

    static SC_FreeTeleportSlotExtend Extend(Player player, CS_FreeTeleportSlotExtend request)
    {
        // Checked before the item is used up, so that a player with all slots does not lose an
        // item for nothing.
        if (SlotCount(player) >= MostSlots)
            return new() { result = eCommonResult.NoFreeTeleportSlot };
        if (!Goods.UseUp(player, request.useItem_mId, eItemType.teleportSlotExtend))
            return new() { result = eCommonResult.NoFreeTeleportExtendItem };
        player.Character.Info.freeTeleportExtendCount++;
        player.Save();
        // SlotCount is read after the increment, so the client receives the new number.
        return new() { slotCount = SlotCount(player), scroll_mId = request.useItem_mId };
    }

    static SC_FreeTeleportMove Move(Player player, CS_FreeTeleportMove request)
    {
        if (Find(player, request.slotmId) is not { } place)
            return new() { result = eCommonResult.NoFreeTeleportTargetmId };
        // The height is 0 because none was saved, just as in Travel.SavedPlace.
        var goal = new Place(place.zoneId, new Vector3(place.positionX, 0, place.positionZ));
        // The order matters: a refused place must not cost a scroll, and without a used scroll
        // there must be no teleport.
        var result = Travel.CheckPlace(player, goal);
        if (result != eCommonResult.Success)
            return new() { result = result };
        if (!Goods.UseUp(player, request.useItem_mId, eItemType.teleportScroll))
            return new() { result = eCommonResult.NoFreeTeleportItem };
        Teleports.Go(player, goal);
        return new() { scroll_mId = request.useItem_mId };
    }

    /// <summary>
    /// The extension counter is itself the number of slots. No base number is added, so a counter
    /// of 0 means that nothing can be saved.
    /// </summary>
    static int SlotCount(Player player) => player.Character.Info.freeTeleportExtendCount;

    static FreeTeleport? Find(Player player, byte slotId) => player.Character.Places.Find(place => place.slotId == slotId);

    /// <summary>Whether a name is allowed. Clients may read square brackets as colour codes.</summary>
    static bool IsValidName(string? name) => name is { Length: > 0 and <= LongestName } && !name.Any(c => c is '[' or ']' || char.IsControl(c));
}
