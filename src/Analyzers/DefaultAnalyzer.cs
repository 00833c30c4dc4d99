/*
 * Flags a `default` literal that is returned, or is a branch of `?:` or an arm of a switch
 * expression, when the type it takes there has a static field or property of that same type.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Analyzers;

/// <summary>Reports <c>default</c> as a returned value or a branch if its type has named values, such as an enum, <c>DateTime</c> or <c>Vector3</c>.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class DefaultAnalyzer() : ProjectAnalyzer(Rule)
{
    static readonly DiagnosticDescriptor Rule = new("ENG017", "Value without a name",
        "Write the value's name in place of 'default'", "Engine", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    protected override void Register(AnalysisContext context) => context.RegisterSyntaxNodeAction(Check, SyntaxKind.DefaultLiteralExpression);

    static void Check(SyntaxNodeAnalysisContext context)
    {
        if (context.Node.Parent is not (ConditionalExpressionSyntax or ReturnStatementSyntax or SwitchExpressionArmSyntax))
            return;
        var type = context.SemanticModel.GetTypeInfo(context.Node, context.CancellationToken).ConvertedType;
        // Enum constants are static fields of their enum, so an enum with one constant matches,
        // and int matches through MaxValue. For bool no such member exists, so its `default`
        // passes.
        if (type is not null && type.GetMembers().Any(member => member.IsStatic && type.Equals(TypeOf(member), SymbolEqualityComparer.Default)))
            context.ReportDiagnostic(Diagnostic.Create(Rule, context.Node.GetLocation()));
    }

    /// <summary>
    /// Gives null for methods, events and nested types, which equals no type, so a static factory
    /// method does not count as a named value.
    /// </summary>
    static ITypeSymbol? TypeOf(ISymbol member) => (member as IFieldSymbol)?.Type ?? (member as IPropertySymbol)?.Type;
}
