/*
 * Checks that a hero who is offline when his party defeats the king of the crypt still gets the
 * prize, and gets it once. A mate slays the king on the server at a moment that depends on the
 * state, and the hero then returns by reconnecting or by a new login. Back in the village he
 * collects his letters, and his experience is compared.
 */
using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>The party wins its dungeon while the player is disconnected.</summary>
public sealed class DisconnectedVictoryTests : DungeonGame
{
    const int King = 1038;

    [Theory]
    [InlineData("cut off")]
    [InlineData("not noticed")]
    [InlineData("loading")]
    [InlineData("signed in anew")]
    public void A_player_disconnected_during_the_victory_in_the_crypt_gets_the_prize_once(string state)
    {
        EnterVillage(60);
        GoInto(Kind.Party);
        Play(Stage.Defeat());
        Play(Stage.Defeat());
        Await(() => Player.Zone.Actors.Exists(static actor => actor.Record.characterId == King));
        var id = Player.Id;
        var name = Player.Name;
        var before = Player.Character.Info.exp;
        var king = Player.Zone.Actors.Single(static actor => actor.Record.characterId == King);
        var mate = Stage.Bot("Mate").Player.Actor;
        // The mute comes before the kill, so the client is still connected but never hears of the
        // victory.
        Pipe.IsMute = state == "not noticed";
        if (state == "not noticed")
            Slay();
        Stage.CutConnection();
        Pipe.IsMute = false;
        Until(() => IsBoxShown);
        if (state is "cut off" or "signed in anew")
            Slay();
        if (state == "signed in anew")
        {
            LogInAnew(new Hero { Name = name, ZoneId = 0 });
        }
        else
        {
            Click("btn_ok2");
            if (state == "loading")
            {
                // The king must fall after the server has taken the player back but before his
                // actor spawns.
                Until(() => Stage.Server.FindPlayer(id) is { IsInZone: true, Actor.IsSpawned: false });
                Slay();
                Await(() => Sees(Text("UIInstantParty_ClearTitle")));
            }
        }
        Await(() => IsIn(Village), 60);
        if (Player.Character.Letters is [_, ..] letters)
            Send(new CS_MailRecvItems { idList = [.. letters.Select(static letter => (long)letter.Id)] });
        Pass(1);
        // Exactly one prize of 30,000, with the same total on server and client.
        Assert.Equal((30_000, Player.Character.Info.exp), (Player.Character.Info.exp - before, Me.GetCharacterAi().exp));

        void Slay()
        {
            Stage.Run(() => Stage.Server.Fight.Slay(king, mate));
            Pass(0.3f);
        }
    }
}
