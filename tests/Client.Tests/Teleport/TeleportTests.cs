/*
 * Feeds made-up server replies to the client and checks the list of saved places and the requests
 * sent in return. The constructor connects a client to a PipeServer; tests then pass replies
 * through Answer and read the result from FreeTeleportManager or from the server's received
 * messages. No real server logic runs, so the replies may come in any order that a test needs.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Saved places and teleports to companions, with replies that the test makes up.</summary>
public sealed class TeleportTests : UIGame
{
    readonly PipeServer _server = new();

    public TeleportTests()
    {
        Scenes.Create("zone");
        GiveTexts("No room");
        // This sole entry supplies the text that the refused save must show as a toast at the end
        // of the first test.
        DataManager.Instance.AddLoader(new LoaderPacketMsgTable { _packetMsgTable = new() { [-1351] = new MsgTable { msgType = 1, LocalKey = "No room" } } }, 0);
        DataManager.Instance.InitLoaderInstance();
        UIManager.Instance.InitUI();
        new SceneObject("PacketHandler").AddComponent<ZonePacketHandler>();
        Assert.True(NetworkManager.Instance.ConnectServer(connected: null, closed: null, error: null, "127.0.0.1", 1));
        Frames(1);
        // Drops whatever was sent while connecting, so the tests see just the requests that they
        // cause.
        _server.Received.Clear();
    }

    static FreeTeleportManager Places => FreeTeleportManager.Instance;

    /// <summary>
    /// Joins slot and name in list order, as in "1a 3c", so one comparison covers content and
    /// sorting.
    /// </summary>
    static string Saved => string.Join(' ', Places.GetFreeTeleportList().Select(spot => spot.slotId + spot.teleportName));

    public override void Dispose()
    {
        _server.Dispose();
        base.Dispose();
    }

    [Fact]
    public void Saved_teleport_places_are_updated_by_replies_and_listed_by_slot()
    {
        ZonePacketHandler.AskServerFreeTeleportList();
        Assert.Equal((typeof(CS_FreeTeleportList), false, 1), (_server.ReceivedTypes.Last(), Places.isInitTeleportFree, Places.GetEmptySlotIndex()));
        // Slot 3 is sent before slot 1 to show that the list is sorted. Slot 2 is then the lowest
        // free one.
        Answer(new SC_FreeTeleportList { slotCount = 3, freeTeleportList = { Place(3, "c"), Place(1, "a") } });
        Assert.Equal("1a 3c", Saved);
        Assert.Equal(2, Places.GetEmptySlotIndex());
        Assert.Equal(3, Places.freeTeleportSlotCount);
        Assert.True(Places.isInitTeleportFree);

        Answer(new SC_FreeTeleportSave { freeTeleportList = Place(2, "b") });
        Answer(new SC_FreeTeleportRename { freeTeleportList = Place(3, "d") });
        // Nothing is saved in slot 9, so this reply must not add a place. Slots 1 to 3 are taken
        // afterwards, which makes 4 the next free slot.
        Answer(new SC_FreeTeleportBookMark { freeTeleportList = Place(9, "x") });
        Answer(new SC_FreeTeleportSlotExtend { slotCount = 6 });
        Assert.Equal(("1a 2b 3d", 4, 6), (Saved, Places.GetEmptySlotIndex(), Places.freeTeleportSlotCount));
        Answer(new SC_FreeTeleportRemove { slotId = 1 });
        // The failed reply still carries a place, which must be ignored: slot 1 stays free after
        // its removal and the error text is shown.
        Answer(new SC_FreeTeleportSave { result = eCommonResult.NoFreeTeleportSlot, freeTeleportList = Place(1, "a") });
        Assert.Equal(("2b 3d", 1, "No room"), (Saved, Places.GetEmptySlotIndex(), ToastMessage));
    }

    [Theory]
    [InlineData(eFollowType.PKRevenge, eZoneChangeType.PKRevengeMove)]
    [InlineData(eFollowType.Guild, eZoneChangeType.None)]
    public void Teleporting_to_another_player_leaves_the_zone(eFollowType follow, eZoneChangeType change)
    {
        NetworkManager.Instance.SendFollowMove(follow);
        Assert.Equal(typeof(CS_FollowMove), _server.ReceivedTypes.Last());
        Answer(new SC_FollowMove { followType = follow });
        // The reply to the follow request makes the client ask to leave the zone once, with a
        // reason that depends on the follow type.
        Assert.Equal(change, Assert.Single(_server.Requests<CS_ZoneLeave>()).zoneChangeType);
    }

    /// <summary>
    /// The frame after sending gives the client the chance to handle the message before the caller
    /// checks anything.
    /// </summary>
    void Answer<T>(T message) where T : IPacket
    {
        _server.Send(message);
        Frames(1);
    }

    static FreeTeleport Place(byte slot, string name) => new() { slotId = slot, teleportName = name };
}
