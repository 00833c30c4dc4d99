/*
 * Follows a name change ticket from the bag to the finished renaming. Using it and agreeing takes
 * the player from the game to the lobby, where only the name button can be pressed until a valid
 * name is accepted. The test compares what the player sees with the character saved on the server.
 */
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class NameTicketTests : ItemGame
{
    const int Ticket = 1612;

    static bool CanPress(string button) => ScreenQuery.Objects(button).Exists(ScreenQuery.CanBePressed);

    [Fact]
    public void A_name_change_ticket_leads_to_the_lobby_and_requires_a_new_name()
    {
        Enter();
        var id = Player.Id;
        var name = Player.Name;
        var stack = Stage.Give(Ticket);
        Pass(1);
        Bags.UseItem(Held(stack), 0, is_auto_use: false);
        Answer(PopUpMessageBox.ePopupResult.Cancel);
        Pass(1);
        // Cancelling must not consume the ticket, and the second use below depends on it.
        Assert.Equal(1, Goods.Count(Player, Ticket));

        Bags.UseItem(Held(stack), 0, is_auto_use: false);
        Answer(PopUpMessageBox.ePopupResult.Ok);
        Until(static () => CanPress("btn_change_name"));
        Assert.False(CanPress("btn_start"));

        // The saved "-" keeps the old name reserved, and makes the lobby ask for a new one also after a logout.
        var saved = Servers.Accounts.FindCharacter(id)!.Value.Character;
        Assert.Equal((name + "-", 0), (saved.Info.name, saved.Backpack.Count(static stack => stack.itemId == Ticket)));

        Click("btn_change_name");
        var input = UIManager.Find<PopupChangeName>()!.GetUIEventObjectMust<InputField>("lbl_name_Input_bg");
        // The apostrophe makes this name invalid. The input staying selected is the sign of
        // refusal, and losing the selection is the sign of acceptance.
        input.Value = "Nova's";
        Click("btn_pn_check_name");
        Assert.True(input.IsSelected);
        input.Value = "Nova";
        Click("btn_pn_check_name");
        Assert.False(input.IsSelected);
        // This polls the object fetched before the renaming, so it relies on the server changing
        // that same character.
        Until(() => saved.Info.name == "Nova");
        Assert.True(Sees("Uiservercombinenamechange"));
    }
}
