/*
 * Reports `x >> 12` if a different member in the same type declaration has `<< 12`, since both
 * numbers must then change together.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Analyzers;

/// <summary>Reports a shift by a bare number that another member of the type reverses.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class ShiftAnalyzer() : ProjectAnalyzer(Rule)
{
    static readonly DiagnosticDescriptor Rule = new("ENG018", "Shift by a number that another member repeats",
        "Give the {0} bits a named constant, and use it also in the member that shifts left by them", "Engine", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    protected override void Register(AnalysisContext context) => context.RegisterSyntaxNodeAction(Check, SyntaxKind.RightShiftExpression);

    static void Check(SyntaxNodeAnalysisContext context)
    {
        var shift = (BinaryExpressionSyntax)context.Node;
        var member = MemberOf(shift);
        // A named constant on the right is no literal, so code that follows the advice of the
        // message passes.
        if (shift.Right is not LiteralExpressionSyntax bits || member?.Parent is null)
            return;
        // Searches the whole declaration around the member, nested types included, but no other
        // part of a partial type.
        var shiftsLeft = member.Parent.DescendantNodes().OfType<BinaryExpressionSyntax>().Where(static other => other.IsKind(SyntaxKind.LeftShiftExpression));
        if (shiftsLeft.Any(other => MemberOf(other) != member && other.Right.IsEquivalentTo(bits, topLevel: false)))
            context.ReportDiagnostic(Diagnostic.Create(Rule, shift.GetLocation(), bits));
    }

    /// <summary>
    /// Accessors are not member declarations, so the get and set of one property count as the same
    /// member, and a pair of shifts within them is not reported.
    /// </summary>
    static MemberDeclarationSyntax? MemberOf(SyntaxNode node) => node.FirstAncestorOrSelf<MemberDeclarationSyntax>();
}
