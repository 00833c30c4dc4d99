/*
 * Tests the places a player saves on the Memory tab of the map: naming, limits, favourites,
 * deletion, and the scrolls and tickets they use. The tests press list cards numbered from 00 and
 * compare the outcome with FreeTeleportManager, the sent packets and the backpack. Card numbers
 * follow the order of the list, while slot ids stay with a place, so the two can differ once a
 * favourite is set. Name and NameField work only while PopupInputMemory is open.
 */
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public class SavedPlaceTests : MapGame
{
    const int Scroll = 1101, SlotTicket = 1125;

    static List<FreeTeleport> Places => FreeTeleportManager.Instance.GetFreeTeleportList();

    [Fact]
    public void Saved_positions_can_be_renamed_marked_and_deleted_and_outlast_a_new_login()
    {
        Enter();
        Look(WindowMap.eMapTab.Memory);
        Press("ListCardMemory00", "btn_ok", "ListCardMemory01", "btn_ok", "ListCardMemory02", "btn_ok");
        // All three are saved from the same spot, so the suggested names differ only by what is
        // added when a name is taken.
        Assert.Equal(3, Places.DistinctBy(place => place.teleportName).Count());

        Press("ListCardMemory02", "btn_editName");
        Name("집 Home 我的家 2");
        Press("btn_setFavorite");
        Assert.Equal(3, CardMapZoneIcon.selectedIcon!.teleportSlotId);
        Assert.True(CardMapZoneIcon.selectedIcon.GetVisible("obj_iconMemoryFavorite"));

        // The selected place is deleted even if a reply reorders the list while the confirmation is open.
        Press("ListCardMemory01/btn_delete1");
        // With slot 3 as favourite the list runs 3, 1, 2, so card 01 was slot 1 when its deletion
        // was requested. This reply restores 1, 2, 3 and puts slot 2 on that card, yet slot 1 must
        // be the one deleted.
        ZonePacketHandler.FreeTeleportBookmarkRemove(3);
        Frames(5);
        Press("btn_ok2");
        // Marks that are no saved places have slot 0 and are left out.
        Assert.Equal([2, 3], Marks.Select(mark => mark.teleportSlotId).Where(slot => slot != 0).Order());

        LogInAnew();
        Assert.Equal([2, 3], Places.Select(place => (int)place.slotId));
        Assert.Equal("집 Home 我的家 2", Places[1].teleportName);
    }

    /// <summary>
    /// The last value is the expected message, either a localization key or the name of a result
    /// code. With null, the name must still not be saved, but no message is checked.
    /// </summary>
    [Theory]
    [InlineData("", Village, 100, 90, "UI_RememberMap_Popup_Msg3")]
    [InlineData("a-b", Village, 100, 90, "UI_RememberMap_Popup_Msg4")]
    [InlineData("a", Village, 100, 90, null)]
    [InlineData("Lair", Meadow, 345, 240, "InvalidFreeTeleportArea")]
    public void A_position_with_an_invalid_name_or_area_is_not_saved(string name, int zoneId, float x, float z, string? refusal)
    {
        Enter(new Hero { Level = 30, ZoneId = zoneId, At = new Vector2(x, z) });
        Stage.EmptyZone();
        Look(WindowMap.eMapTab.Memory);
        Press("ListCardMemory00");
        Name(name);
        Assert.Empty(Sent<CS_FreeTeleportSave>());
        Assert.True(UIManager.IsShown<PopupInputMemory>());
        // Only a name can be corrected by typing.
        Assert.Equal(refusal != "InvalidFreeTeleportArea", NameField.IsSelected);
        if (refusal is null)
            return;
        // A name found in eCommonResult is turned into the key of that code's message. Anything
        // else is already a key.
        var key = Enum.TryParse<eCommonResult>(refusal, out var code) ? DataManager.Instance.GetPacketMsgLocalKeyByPacketID((int)code) : refusal;
        Assert.Equal(Localization.Get(key), ToastMessage);
    }

    [Fact]
    public void A_rejected_name_can_be_corrected_without_a_click()
    {
        Enter();
        Look(WindowMap.eMapTab.Memory);
        Press("ListCardMemory00");
        NameField.Value = "Orrin'";
        Press(Key.Enter);
        AssertToast("UI_RememberMap_Popup_Msg4");
        // Removes just the apostrophe, which works only if the field has kept the focus, with the
        // caret at the end, after the refusal.
        Press(Key.Backspace);
        Press(Key.Enter);
        Assert.Equal("Orrin", Assert.Single(Places).teleportName);
    }

    /// <summary>
    /// A taken name gets a space and a number if there is room. "Starhollow Fount" already has 16
    /// characters, so the number replaces its last letter and the length stays 16.
    /// </summary>
    [Theory]
    [InlineData("中文", "星谷 喷泉广场", "星谷 喷泉广场 1")]
    [InlineData("English", "Starhollow Fount", "Starhollow Foun1")]
    public void Saved_positions_are_named_after_zone_and_area_with_a_number_if_taken(string language, string first, string second)
    {
        Enter();
        Localization.Language = language;
        Look(WindowMap.eMapTab.Memory);
        Press("ListCardMemory00", "btn_ok", "ListCardMemory01", "btn_ok");
        Assert.Equal([first, second], Places.Select(static place => place.teleportName?.Trim()));
    }

    [Fact]
    public void A_teleport_to_a_saved_position_costs_one_scroll()
    {
        Enter();
        Look(WindowMap.eMapTab.Memory);
        Press("ListCardMemory00", "btn_ok", "ListCardMemory00", "btn_doTeleport");
        // Without a scroll the question about the teleport must not even open.
        Assert.False(UIManager.IsShown<PopupMemoryTeleport>());

        var scrolls = Stage.Give(Scroll, 3);
        Press("btn_doTeleport", "PopupMemoryTeleport/btn_ok");
        Pass(1);
        // The hero still stands on the saved spot, so the teleport is refused and all three
        // scrolls remain. He has to travel away before it can succeed.
        Assert.Equal((Localization.Get("Result_InvalidFreeTeleportZoneId"), 3), (ToastMessage, Bags.GetBackpackItemCount(Scroll)));
        Play(Stage.Travel(Village, 130, 100));
        Look(WindowMap.eMapTab.Memory);
        Press("ListCardMemory00", "btn_doTeleport", "PopupMemoryTeleport/btn_ok");
        Pass(3);
        Assert.Equal((2, null), (Bags.GetBackpackItemCount(Scroll), WindowMap.OpenMap));

        Play(Stage.Travel(Village, 130, 100));
        // Using the scroll itself opens a list of places. Opening it must cost nothing extra, so
        // the count falls only from 2 to 1.
        Bags.UseItem(Held(scrolls), 0, is_auto_use: false);
        Frames(20);
        Press("ListCardPopupMemory00", "btn_doTeleport");
        Pass(3);
        Assert.Equal(1, Bags.GetBackpackItemCount(Scroll));
        Assert.True(Me.GetCharacterAi().position.Distance2D(new Vector3(Places[0].positionX, 0, Places[0].positionZ)) < 1);
    }

    [Fact]
    public void A_ticket_adds_a_slot_for_saved_positions()
    {
        Enter();
        // Read before the ticket is used, so the test does not depend on how many slots a new hero
        // has.
        var slots = FreeTeleportManager.Instance.freeTeleportSlotCount;
        Bags.UseItem(Held(Stage.Give(SlotTicket)), 0, is_auto_use: false);
        Frames(20);
        Press("btn_ok2");
        Assert.Equal((slots + 1, 0), (FreeTeleportManager.Instance.freeTeleportSlotCount, Bags.GetBackpackItemCount(SlotTicket)));
    }

    static InputField NameField => UIManager.Find<PopupInputMemory>()!.GetUIEventObjectMust<InputField>("obj_input");

    void Name(string name)
    {
        // Sets the text directly instead of typing it, so characters of any script can be entered.
        NameField.Value = name;
        Press("PopupInputMemory/btn_ok");
    }
}
