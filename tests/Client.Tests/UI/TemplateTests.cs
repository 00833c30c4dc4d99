using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Engine;
using VYRClient;

namespace ClientTests;

/// <summary>Every template of the game can be instantiated, and has exactly one of each key that its class uses.</summary>
public sealed partial class TemplateTests : UIGame
{
    static string Source => Path.Combine(LooseContent.Find()!, "..", "src");

    public static TheoryData<string> Paths => [.. AllPaths];

    internal static IEnumerable<string> AllPaths =>
        Content.PathsFrom("ui/").Where(path => path.Count(c => c == '/') > 1 && !path.StartsWith("ui/fragments/", StringComparison.Ordinal))
            .Where(path => File.Exists(Path.Combine(LooseContent.Find()!, path + ".xml")));

    /// <summary>Registers the tools' components, which templates use. The module initializer runs only when the assembly is first used.</summary>
    static TemplateTests() => RuntimeHelpers.RunModuleConstructor(typeof(DevTools).Module.ModuleHandle);

    [Theory]
    [MemberData(nameof(Paths))]
    public void Each_template_has_the_keys_that_its_class_uses(string path)
    {
        var name = path["ui/".Length..];
        var className = name[(name.LastIndexOf('/') + 1)..].Replace("_tablet", "", StringComparison.Ordinal);
        if (UIManager.FindType(className, useFullName: false, ignoreCase: false) is not { } type || !type.IsSubclassOf(typeof(UIBase)))
        {
            Assert.NotNull(Engine.Assets.Load<Template>(path)!.Instantiate());
            return;
        }
        var ui = UI.CreateUI(name, parent: null, className, init: true);
        Assert.NotNull(ui);
        // The keys in the code of a tutorial belong to the windows that it explains. TutorialTests presses them.
        if (ui is not TutorialUiBase)
            Assert.All(KeysOf(type), key => Assert.True(ui.HasUiEventObject(key), $"{path} lacks the key {key}"));
        ui.Show();
        Frames(1);
        Assert.True(UI.DeleteUI(ui.ID));
    }

    /// <summary>Code opens a window by its class alone, so the last part of its path in <see cref="UIName"/> must be the name of the class.</summary>
    [Fact]
    public void Each_window_class_has_a_template_of_its_name()
    {
        var asked = Directory.EnumerateFiles(Source, "*.cs", SearchOption.AllDirectories)
            .SelectMany(file => AskedClass().Matches(File.ReadAllText(file))).Select(match => match.Groups[1].Value)
            .Where(name => UIManager.FindType(name, useFullName: false, ignoreCase: false) is not null).ToHashSet();
        Assert.InRange(asked.Count, 200, int.MaxValue);
        Assert.All(asked, name => Assert.True(UIName.OfClass(name) is { } path && UIResources.Load<Template>(UIManager.GetUICacheName(path)) != null, name));
    }

    /// <summary>Returns the keys of children that a class uses in its source, without those of its <see cref="OptionalKeysAttribute"/>.</summary>
    static IEnumerable<string> KeysOf(Type type)
    {
        for (var at = type; at is not null && at != typeof(UIBase); at = at.BaseType)
        {
            var optional = at.GetCustomAttributes<OptionalKeysAttribute>(false).SelectMany(each => each.Keys).ToHashSet();
            foreach (var file in Directory.GetFiles(Source, at.Name + "*.cs", SearchOption.AllDirectories))
            {
                if (!Path.GetFileName(file).StartsWith(at.Name + ".", StringComparison.Ordinal))
                    continue;
                foreach (Match match in Key().Matches(File.ReadAllText(file)))
                {
                    var name = match.Groups[1].Value;
                    if (!optional.Contains(name) && !UISkin.HasSprite(name))
                        yield return name;
                }
            }
        }
    }

    [GeneratedRegex(@"(?:UIManager\.(?:Find|Shown|Open)|UIManager\.Instance\.CreateUI|CreateNew|CardGrid\.(?:Create|Show)|CardPool\.Create|WhenOpen|WhenPresent)<(\w+)>\((?!UIName|"")")]
    private static partial Regex AskedClass();

    /// <summary>Matches strings that begin like the key of a child: la_, lbl_, btn_, obj_ and so on. Keys that may be missing do not count.</summary>
    [GeneratedRegex("""(?<!\$|HasUiEventObject\(|TryGetUIEventObject(?:<\w+>)?\(|ShowBadge\(|SetVisibleToggle\()"((?:la|lbl|label|btn|bt|go|obj|wgt|spr|sprite|tex|texture|grid|scroll|progress|slider|toggle|tgl|input|arrow|img|icon)_\w*[a-zA-Z0-9])"(?! \+)""")]
    private static partial Regex Key();
}
