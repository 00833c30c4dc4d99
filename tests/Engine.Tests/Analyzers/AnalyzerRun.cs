/*
 * Compiles a snippet in memory as a library, then runs the given analyzers over it and returns
 * just their diagnostic ids, one per finding, so repeated findings stay visible.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;

namespace EngineTests;

static class AnalyzerRun
{
    /// <summary>Compiles source code, and returns the ids of the diagnostics that the analyzers report for it.</summary>
    public static async Task<IEnumerable<string>> Check(string source, params DiagnosticAnalyzer[] analyzers)
    {
        var stop = TestContext.Current.CancellationToken;
        var compilation = CSharpCompilation.Create("Game", [CSharpSyntaxTree.ParseText(source, cancellationToken: stop)],
            [MetadataReference.CreateFromFile(typeof(object).Assembly.Location)], new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary));
        // Broken code would make an analyzer's silence meaningless, so compile errors fail the
        // test first. Warnings, such as one for an unused field, pass.
        Assert.DoesNotContain(compilation.GetDiagnostics(stop), static one => one.Severity == DiagnosticSeverity.Error);
        var found = await compilation.WithAnalyzers([.. analyzers]).GetAnalyzerDiagnosticsAsync(stop);
        return found.Select(static one => one.Id);
    }
}
