/*
 * Checks which source folders may create a window, meaning a class derived from UIBase. The paths
 * exist just as labels on syntax trees, and FolderAnalyzer is judged by the ids it reports for
 * them.
 */
using Analyzers;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;

namespace EngineTests;

public class FolderAnalyzerTests
{
    /// <summary>
    /// Zone and Core may not reach up to a window in Features or UI, whereas a feature may use
    /// another feature's window or one in UI/Popups.
    /// </summary>
    [Theory]
    [InlineData("Zone/ZonePlayer.cs", "Features/Mail/WindowMail.cs", true)]
    [InlineData("Core/Game.cs", "UI/Popups/WindowMail.cs", true)]
    [InlineData("Features/Chat/Chat.cs", "Features/Mail/WindowMail.cs", false)]
    [InlineData("Features/Mail/Mail.cs", "UI/Popups/WindowMail.cs", false)]
    public async Task Using_a_window_of_a_higher_folder_is_reported(string from, string window, bool isRefused)
    {
        var found = await Check((from, "class User { object o = new WindowMail(); }"), (window, "class WindowMail : UIBase { }"));
        Assert.Equal(isRefused ? ["ENG004"] : [], found);
    }

    [Fact]
    public async Task Lower_folders_may_use_managers_and_partial_files_of_higher_ones()
    {
        // The Zone part calls ShowDeath, whose body lies in the Features part and creates the
        // window there. MailManager may be created from Zone because it does not derive from
        // UIBase.
        Assert.Empty(await Check(
            ("Zone/ZonePlayer.cs", "partial class ZonePlayer { void Die() { ShowDeath(); new MailManager(); } }"),
            ("Features/Mail/ZonePlayer.Mail.cs", "partial class ZonePlayer { void ShowDeath() => new WindowMail(); }"),
            ("Features/Mail/MailManager.cs", "class MailManager { }"),
            ("Features/Mail/WindowMail.cs", "class WindowMail : UIBase { }")));
    }

    /// <summary>
    /// Adds UIBase to each set of files, so cases need not declare it, and puts the paths below the
    /// client's source folder.
    /// </summary>
    static async Task<IEnumerable<string>> Check(params (string Path, string Text)[] files)
    {
        var sources = files.Append(("UI/Framework/UIBase.cs", "class UIBase { }"))
            .Select(file => CSharpSyntaxTree.ParseText(file.Item2, path: "/game/src/VYRClient/" + file.Item1));
        var library = MetadataReference.CreateFromFile(typeof(object).Assembly.Location);
        var found = await CSharpCompilation.Create("Client", sources, [library], new(OutputKind.DynamicallyLinkedLibrary))
            .WithAnalyzers([new FolderAnalyzer()]).GetAnalyzerDiagnosticsAsync(CancellationToken.None);
        return found.Select(mistake => mistake.Id);
    }
}
