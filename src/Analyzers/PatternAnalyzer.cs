using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Analyzers;

/// <summary>Reports negated patterns that contain a negation or a nested pattern with members, such as <c>is not { IsOpen: false }</c>.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class PatternAnalyzer() : ProjectAnalyzer(Rule)
{
    static readonly DiagnosticDescriptor Rule = new("ENG015", "Negated pattern with a negation or a pattern in it",
        "Store the value in a variable, and test its members one by one", "Engine", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    protected override void Register(AnalysisContext context) => context.RegisterSyntaxNodeAction(Check, SyntaxKind.NotPattern);

    static void Check(SyntaxNodeAnalysisContext context)
    {
        var members = (((UnaryPatternSyntax)context.Node).Pattern as RecursivePatternSyntax)?.PropertyPatternClause;
        if (members is not null && members.DescendantNodes().Any(static part => IsNegation(part) || HasMembers(part)))
            context.ReportDiagnostic(Diagnostic.Create(Rule, context.Node.GetLocation()));
    }

    static bool IsNegation(SyntaxNode part) => part.IsKind(SyntaxKind.NotPattern) || part.IsKind(SyntaxKind.FalseLiteralExpression);

    // The empty braces of { Member: { } name } only test for null.
    static bool HasMembers(SyntaxNode part) => part is PropertyPatternClauseSyntax { Subpatterns.Count: > 0 };
}
