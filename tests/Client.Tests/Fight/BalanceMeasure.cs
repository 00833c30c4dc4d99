using System.Globalization;

namespace ClientTests;

/// <summary>
/// Measures fights, and writes a line for each to the file that MEASURE names:
/// <c>MEASURE=fights.csv dotnet artifacts/bin/Client.Tests/debug/Client.Tests.dll -explicit only -class '*BalanceMeasure'</c>.
/// More environment variables select the fights. CLASSES, LEVELS (numbers of story quests, from <see cref="StoryFight.Stops"/>), FOES and HANDS (see
/// <see cref="Hand"/>) are lists separated by commas. SEEDS is the number of runs of each fight, GEAR the number of gear tiers that the hero may buy, and
/// ENCHANT the enchant level of weapon and armour.
/// </summary>
public sealed class BalanceMeasure : StoryFight
{
    static string[] Setting(string name, string usual) => (Environment.GetEnvironmentVariable(name) ?? usual).Split(',');

    [Fact(Explicit = true)]
    public void Fights()
    {
        using var output = new StreamWriter(Environment.GetEnvironmentVariable("MEASURE") ?? "fights.csv") { AutoFlush = true };
        output.WriteLine("class,quest,level,foe,hand,seed,seconds,won,lost,left,potions,steps,maxhp,damage,defence,paid");
        foreach (var classId in Setting("CLASSES", "1,2,3,4").Select(int.Parse))
            foreach (var stop in Stops.Where(stop => Setting("LEVELS", "5,10,15,20,25,30").Contains(stop.Number.ToString(CultureInfo.InvariantCulture))))
                foreach (var foe in Setting("FOES", "one,three,five,elite,boss,trial").Where(foe => foe != "trial" || stop.Level >= 10))
                    foreach (var hand in Setting("HANDS", "A,B,C"))
                        for (var seed = 1; seed <= int.Parse(Setting("SEEDS", "3")[0], CultureInfo.InvariantCulture); seed++)
                        {
                            var it = Fight(classId, stop, foe, hand[0], seed, int.Parse(Setting("GEAR", "0")[0], CultureInfo.InvariantCulture),
                                int.Parse(Setting("ENCHANT", "0")[0], CultureInfo.InvariantCulture));
                            output.WriteLine(string.Create(CultureInfo.InvariantCulture,
                                $"{classId},{stop.Number},{stop.Level},{foe},{hand},{seed},{it.Seconds:F1},{(it.IsWon ? 1 : 0)},{it.Lost},{it.Left},{it.Potions},{it.Steps},{it.MaxLife},{it.Damage},{it.Defence},{it.Paid}"));
                        }
    }
}
