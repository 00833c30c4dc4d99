/*
 * Reports `?.`, `??`, `??=` and null-testing patterns on expressions whose type is EngineObject or
 * derives from it. Register hands Check the operand that each operator tests: the receiver of
 * `?.`, or the left side of the other two. Patterns pass through CheckPattern first, which lets
 * through only those that it takes for a null test. All paths end in Check, which decides by the
 * type and reports.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Analyzers;

/// <summary>Reports null tests of engine objects by ?., ?? and is. Only == and != treat a destroyed object as null.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class LifeAnalyzer() : ProjectAnalyzer(Rule)
{
    static readonly DiagnosticDescriptor Rule = new("ENG001", "Null test that misses destroyed objects",
        "'{0}' does not treat a destroyed {1} as null: compare with == null or != null", "Engine", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    protected override void Register(AnalysisContext context)
    {
        context.RegisterSyntaxNodeAction(c => Check(c, ((ConditionalAccessExpressionSyntax)c.Node).Expression, "?."), SyntaxKind.ConditionalAccessExpression);
        context.RegisterSyntaxNodeAction(c => Check(c, ((BinaryExpressionSyntax)c.Node).Left, "??"), SyntaxKind.CoalesceExpression);
        context.RegisterSyntaxNodeAction(c => Check(c, ((AssignmentExpressionSyntax)c.Node).Left, "??="), SyntaxKind.CoalesceAssignmentExpression);
        context.RegisterSyntaxNodeAction(CheckPattern, SyntaxKind.IsPatternExpression);
    }

    static void CheckPattern(SyntaxNodeAnalysisContext context)
    {
        var node = (IsPatternExpressionSyntax)context.Node;
        var pattern = node.Pattern;
        // Strips each leading `not`, so that `is null` and `is not null` are judged alike.
        while (pattern is UnaryPatternSyntax not)
            pattern = not.Pattern;
        // Matches the literal `null` and a bare `{ }`. A type or a variable name, as in `is { }
        // door`, rules the braces out here, but on a field the next test still catches that form.
        var testsNull = (pattern is ConstantPatternSyntax { Expression: LiteralExpressionSyntax literal } && literal.IsKind(SyntaxKind.NullLiteralExpression))
            || pattern is RecursivePatternSyntax { Type: null, Designation: null, PropertyPatternClause.Subpatterns.Count: 0 };
        // Reports `is { … }` on fields only, because calls and properties return no destroyed objects.
        var isFieldWithoutType = pattern is RecursivePatternSyntax { Type: null }
            && context.SemanticModel.GetSymbolInfo(node.Expression, context.CancellationToken).Symbol is IFieldSymbol;
        if (testsNull || isFieldWithoutType)
            Check(context, node.Expression, "is");
    }

    static void Check(SyntaxNodeAnalysisContext context, ExpressionSyntax expression, string sign)
    {
        var type = context.SemanticModel.GetTypeInfo(expression, context.CancellationToken).Type;
        // A type parameter has no useful base types of its own, so its first constraint stands in
        // for it and is also the name in the message. Without constraint types the result is null,
        // and nothing is reported.
        if (type is ITypeParameterSymbol parameter)
            type = parameter.ConstraintTypes.FirstOrDefault();
        if (type is null)
            return;
        // Starts at the type itself, so EngineObject counts too, and ends after object, whose base
        // type is null.
        for (var at = type; at is not null; at = at.BaseType)
        {
            if (at.Name != "EngineObject" || at.ContainingNamespace?.Name != "Engine")
                continue;
            context.ReportDiagnostic(Diagnostic.Create(Rule, expression.GetLocation(), sign, type.Name));
            return;
        }
    }
}
