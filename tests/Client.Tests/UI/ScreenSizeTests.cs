using System.Numerics;
using Engine;
using VYRClient;

namespace ClientTests;

/// <summary>Windows and popups that are open while the window of the game changes its size.</summary>
public sealed class ScreenSizeTests : UIGame
{
    [Fact]
    public void Explore()
    {
        var lines = new List<string>();
        foreach (var path in TemplateTests.PathList())
        {
            var name = path["ui/".Length..];
            var className = name[(name.LastIndexOf('/') + 1)..];
            if (className.Contains("_tablet") || UIManager.FindType(className, false, false) is not { } type || !type.IsSubclassOf(typeof(UIBase)) || type.IsSubclassOf(typeof(UIWorld))) continue;
            foreach (var (from, to) in new[] { ((1920, 1080), (960, 1080)), ((960, 1080), (3440, 1440)) })
            {
                Screen.TellSize(to.Item1, to.Item2);
                var ui = UI.CreateUI(name, null, className, true)!;
                ui.Show();
                var there = Places(ui);
                UI.DeleteUI(ui.ID);
                Frames(1);
                Screen.TellSize(from.Item1, from.Item2);
                ui = UI.CreateUI(name, null, className, true)!;
                ui.Show();
                Screen.TellSize(to.Item1, to.Item2);
                var followed = Places(ui);
                UI.DeleteUI(ui.ID);
                Frames(1);
                var n = 0;
                foreach (var (key, place) in there)
                {
                    if (followed.TryGetValue(key, out var now) && Vector4.Distance(now, place) > 1.5f && n++ < 4) lines.Add($"{className} {from}>{to} {key} made {place:0} followed {now:0}");
                }
                if (n > 4) lines.Add($"   and {n - 4} more");
            }
        }
        File.WriteAllLines("/tmp/sizes/explore.txt", lines);
    }

    static Dictionary<string, Vector4> Places(UIBase ui)
    {
        var places = new Dictionary<string, Vector4>();
        foreach (var widget in ui.Object.AllInChildren<Widget>().Where(w => w.FinalAlpha > 0 && w.GetType() != typeof(Widget)))
        {
            var (low, _, high, _) = widget.WorldCorners;
            places.TryAdd(Path(widget.Transform, ui.Transform), new Vector4(low.X, low.Y, high.X, high.Y) * Screen.Height / 2 / UIRoot.PixelsPerUnit);
        }
        return places;
    }

    static string Path(Transform at, Transform top) => at == top ? "" : Path(at.Parent!, top) + "/" + at.Object.Name + at.SiblingIndex;
}
