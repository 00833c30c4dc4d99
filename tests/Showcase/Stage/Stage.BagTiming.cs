using System.Collections;
using System.Diagnostics;
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace Showcase;

public sealed partial class Stage
{
    /// <summary>Fills a bag of the given size with different equipment, and logs how long it takes to open it and to change its tab.</summary>
    [Step("time bag")]
    public IEnumerable TimeBag(short places)
    {
        const int warmRounds = 30, rounds = 100;
        AccountInfo.Instance.GetCurrentCharaceter()!.bagSize = Player.Character.Info.bagSize = places;
        var rows = ServerTables.All.loaderItem._itemDataDict!.Values.Where(row => row.salvageGroup != 0).Where((_, at) => at % 7 == 0).Take(Player.Backpack.FreePlaces);
        Run(() => Goods.Give(Player, SC_ItemObtain.eObtainType.Cheat, rows.Select(row => ItemStacks.Of(row.itemId))));
        while (InventoryManager.instance.GetCurrentInventorySize() < places)
            yield return null;
        List<double> opening = [], changing = [];
        for (var round = 0; round < warmRounds + rounds; round++)
        {
            PopupInventory bag = null!;
            opening.Add(Time(() => bag = UIManager.Open<PopupInventory>()!));
            yield return null;
            changing.Add(Time(() => bag.ToggleItemKind(round % 2 == 0 ? PopupInventory.eItemKind.Equip : PopupInventory.eItemKind.Total)));
            yield return null;
            bag.Hide();
        }
        Log.Info($"A bag of {places} opens in {Median(opening):F2} ms and changes its tab in {Median(changing):F2} ms (limit 16)");

        static double Median(List<double> times) => times.Skip(warmRounds).Order().ElementAt(rounds / 2);

        static double Time(Action act)
        {
            var start = Stopwatch.GetTimestamp();
            act();
            UIDrawing.Update();
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }
}
