/*
 * Looks at each CS8618 warning the compiler reports, finds the type declaration around it, and
 * suppresses the warning if that type carries one of the listed attributes.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace VYRShareLib.Codecs;

/// <summary>Suppresses the warning about members without a value (CS8618) in messages and records, because their readers set them.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class FilledMembersSuppressor : DiagnosticSuppressor
{
    static readonly SuppressionDescriptor rule = new("VYRFILLED", "CS8618", "Filled by the reader of its class");
    /// <summary>
    /// Compared with the bare class name, so the suffix "Attribute" is needed and the namespace
    /// does not count.
    /// </summary>
    static readonly string[] attributeNames = ["TableRecordAttribute", "WireRecordAttribute", "MessageAttribute"];

    public override ImmutableArray<SuppressionDescriptor> SupportedSuppressions => [rule];

    public override void ReportSuppressions(SuppressionAnalysisContext context)
    {
        foreach (var diagnostic in context.ReportedDiagnostics)
        {
            // Without a syntax tree there is no declaration to look up, so the warning stays.
            if (diagnostic.Location.SourceTree is not { } tree)
                continue;
            // Takes the innermost type around the warning. A class nested in a marked class needs
            // its own attribute.
            var declaration = tree.GetRoot(context.CancellationToken).FindNode(diagnostic.Location.SourceSpan).FirstAncestorOrSelf<TypeDeclarationSyntax>();
            if (declaration == null)
                continue;
            // The symbol joins all parts of a partial type, so the attribute may stand on another
            // part.
            var type = context.GetSemanticModel(tree).GetDeclaredSymbol(declaration, context.CancellationToken);
            if (type != null && type.GetAttributes().Any(a => attributeNames.Contains(a.AttributeClass?.Name)))
                context.ReportSuppression(Suppression.Create(rule, diagnostic));
        }
    }
}
