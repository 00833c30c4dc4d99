using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Analyzers;

/// <summary>
/// Reports code in a lower folder of the client that uses a window, widget or card of a higher folder. Lower folders raise events
/// instead, which features handle. A class with several partial files belongs to the lowest of their folders.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class FolderAnalyzer() : ProjectAnalyzer(Rule)
{
    const string Client = "/src/VYRClient/";

    static readonly DiagnosticDescriptor Rule = new("ENG004", "Window of a higher folder",
        "{0} belongs to a higher folder: notify its manager, or move this code into a partial file there", "Engine", DiagnosticSeverity.Error, isEnabledByDefault: true);

    static readonly string[][] FromTheBottom =
        [["Core", "Net", "Assets", "Platform"], ["UI", "Models", "Fx"], ["Events", "Zone", "Login", "Loading"], ["Features"]];

    protected override void Register(AnalysisContext context) => context.RegisterCompilationStartAction(static start =>
    {
        // For each window's name, the highest folder with such a window. Finding an identifier's symbol is slow, so Check does it only for these names.
        var heights = new Dictionary<string, int>();
        foreach (var type in start.Compilation.GetSymbolsWithName(static _ => true, SymbolFilter.Type).OfType<INamedTypeSymbol>())
        {
            var height = HeightOf(type);
            if (!IsWindow(type) || height <= 0)
                continue;
            heights.TryGetValue(type.Name, out var known);
            heights[type.Name] = Math.Max(height, known);
        }
        if (heights.Count > 0)
            start.RegisterSyntaxNodeAction(node => Check(node, heights), SyntaxKind.IdentifierName, SyntaxKind.GenericName);
    });

    static void Check(SyntaxNodeAnalysisContext context, Dictionary<string, int> heights)
    {
        var name = (SimpleNameSyntax)context.Node;
        if (!heights.TryGetValue(name.Identifier.ValueText, out var highest))
            return;
        var here = HeightOf(name.SyntaxTree);
        if (here < 0 || highest <= here)
            return;
        var type = context.SemanticModel.GetSymbolInfo(name, context.CancellationToken).Symbol as INamedTypeSymbol;
        if (type is not null && IsWindow(type) && HeightOf(type) > here)
            context.ReportDiagnostic(Diagnostic.Create(Rule, name.GetLocation(), type.Name));
    }

    static bool IsWindow(INamedTypeSymbol? type) => type is not null && (type.Name == "UIBase" || IsWindow(type.BaseType));

    static int HeightOf(INamedTypeSymbol type) => type.DeclaringSyntaxReferences.Select(static part => HeightOf(part.SyntaxTree)).DefaultIfEmpty(-1).Min();

    /// <summary>Returns the index of the file's folder in <see cref="FromTheBottom"/>; -1 for files outside of the client.</summary>
    static int HeightOf(SyntaxTree file)
    {
        var path = file.FilePath.Replace('\\', '/');
        var start = path.IndexOf(Client, StringComparison.Ordinal);
        if (start < 0)
            return -1;
        var folder = path.Substring(start + Client.Length).Split('/')[0];
        return Array.FindIndex(FromTheBottom, folders => folders.Contains(folder));
    }
}
