/*
 * Checks that reading a rune rubbing replaces the effect of the one read before. One player reads
 * twenty rubbings in a row, and Read compares the server's reply and message with the effect that
 * Power finds on the character. A second login then shows that the last drawn effect was kept.
 */
using LocalServer;
using VYRShareLib;

namespace ClientTests;

public sealed class RuneWordTests : ServerTest
{
    const int Rubbing = 1127, Readings = 20;

    [Fact]
    public void Each_rune_rubbing_replaces_the_effect_of_the_previous_rune_words()
    {
        var reader = EnterZone("Alice", prepare: static saved => saved.Info.level = 20);
        Servers.Run(() => Goods.Give(reader.Player, SC_ItemObtain.eObtainType.Shop, Rubbing, Readings));
        var words = Enumerable.Range(0, Readings).Select(_ => Read()).ToList();
        // More than two different effects must turn up in twenty draws, so a draw stuck on one
        // result fails here.
        Assert.True(words.Distinct().Count() > 2);
        Assert.Equal(0, Goods.Count(reader.Player, Rubbing));

        reader.Cut();
        reader = EnterZone("Alice");
        Assert.Equal(words[^1], Power());

        int Read()
        {
            var stack = reader.Player.Character.Backpack.Find(static stack => stack.itemId == Rubbing)!;
            Assert.Equal(eCommonResult.Success, reader.Ask<SC_ItemUse>(new CS_ItemUse { useItem_mId = stack.mId, useItemCount = 1 }).result);
            Pass(1);
            var drawn = ServerTables.All.GetStatusEffect(Power())!;
            Assert.Equal([drawn.desc, drawn.effectDesc], reader.Received.OfType<SC_ContentsMessage>().Select(static line => line.msgByItem!.Split('|')[0]));
            return drawn.id;
        }

        // Assert.Single fails both when no rune word effect is active and when two are, so an old
        // effect that stays beside the new one is caught at the next read.
        int Power() => Assert.Single(ServerTables.All.loaderRuneWord._runeWordDataDic!.Values.Select(static word => word.skillStatusEffectId),
            word => reader.Actor.Ai.GetCharStatusEffect(word) is not null);
    }
}
