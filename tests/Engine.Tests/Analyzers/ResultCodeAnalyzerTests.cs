/*
 * Checks that ResultCodeAnalyzer reports calls whose eCommonResult is dropped, using statements
 * placed in a small Shop class.
 */
using Analyzers;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;

namespace EngineTests;

public class ResultCodeAnalyzerTests
{
    /// <summary>
    /// The type of a lambda decides: as an Action it drops the result of Pay, as a Func it hands it
    /// on. In "Run(() =&gt; Pay())" T becomes eCommonResult, so the ignored result is that of Run.
    /// Give returns a bool, which may be ignored.
    /// </summary>
    [Theory]
    [InlineData("Pay();", true)]
    [InlineData("System.Action later = () => Pay();", true)]
    [InlineData("this?.Pay();", true)]
    [InlineData("if (Pay() == eCommonResult.Success) Give();", false)]
    [InlineData("System.Func<eCommonResult> later = () => Pay();", false)]
    [InlineData("Run(() => Pay());", true)]
    [InlineData("Give();", false)]
    public async Task Ignored_result_codes_are_reported(string statement, bool isReported)
    {
        var source = CSharpSyntaxTree.ParseText($$"""
            enum eCommonResult { Success }
            class Shop
            {
                void Sell() { {{statement}} }
                eCommonResult Pay() => default;
                bool Give() => true;
                T Run<T>(System.Func<T> work) => work();
            }
            """, cancellationToken: TestContext.Current.CancellationToken);
        var compilation = CSharpCompilation.Create("Game", [source], [MetadataReference.CreateFromFile(typeof(object).Assembly.Location)],
            new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary));
        // Stricter than a check for errors: a snippet that causes even a compiler warning fails
        // here, before the analyzer runs.
        Assert.Empty(compilation.GetDiagnostics(TestContext.Current.CancellationToken));
        var found = await compilation.WithAnalyzers([new ResultCodeAnalyzer()]).GetAnalyzerDiagnosticsAsync(TestContext.Current.CancellationToken);
        Assert.Equal(isReported ? ["ENG012"] : [], found.Select(static one => one.Id));
    }
}
