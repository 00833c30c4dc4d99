using Engine;

namespace VYRClient;

/// <summary>The portraits of the manors' bosses.</summary>
public class WidgetHudManorBoss_BossDatas : Component
{
    /// <param name="texture">path of the portrait</param>
    public readonly record struct BossData(int charID, string texture);

    public List<BossData> bossDatas { get; } = [];

    /// <summary>Character ids and textures from the UI template, such as "1020 UI/mon/golem, 1038 UI/mon/king".</summary>
    public string Portraits
    {
        set
        {
            foreach (var portrait in value.Split(',', StringSplitOptions.TrimEntries))
            {
                var parts = portrait.Split(' ');
                bossDatas.Add(new BossData(int.Parse(parts[0]), parts[1]));
            }
        }
    }
}
