/*
 * Checks that BodyAnalyzer reports an if whose statement shares its line, by compiling a method
 * body and comparing the reported ids.
 */
using Analyzers;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;

namespace EngineTests;

public class BodyAnalyzerTests
{
    /// <summary>
    /// The line breaks in the bodies matter: "if (a) c();" is reported, while "b(); c();" on one
    /// line is not, since neither belongs to an if.
    /// </summary>
    [Theory]
    [InlineData("b();\nif (a) c();", "ENG010")]
    [InlineData("b(); c();\nif (a)\n    b();\nc();", null)]
    public async Task A_statement_on_the_line_of_its_if_is_reported(string body, string? mistake)
    {
        var source = CSharpSyntaxTree.ParseText($"class Game {{ void Step(bool a) {{\n{body}\n}} void b() {{ }} void c() {{ }} }}",
            cancellationToken: TestContext.Current.CancellationToken);
        // Sets the severity here so that the outcome does not depend on the rule's default.
        var options = new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary).WithSpecificDiagnosticOptions([new("ENG010", ReportDiagnostic.Warn)]);
        var found = await CSharpCompilation.Create("Game", [source], [MetadataReference.CreateFromFile(typeof(object).Assembly.Location)], options)
            .WithAnalyzers([new BodyAnalyzer()]).GetAnalyzerDiagnosticsAsync(TestContext.Current.CancellationToken);
        Assert.Equal(mistake is null ? [] : [mistake], found.Select(static one => one.Id));
    }
}
