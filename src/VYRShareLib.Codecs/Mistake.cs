using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace VYRShareLib.Codecs;

/// <summary>A mistake in a message, record or table class, with its position in the source.</summary>
public sealed record Mistake(string Id, string Text, string? File, TextSpan Span, LinePositionSpan Lines)
{
    public static Mistake At(ISymbol symbol, string id, string text)
    {
        var location = symbol.Locations.Length > 0 ? symbol.Locations[0] : Location.None;
        return new Mistake(id, text, location.SourceTree?.FilePath, location.SourceSpan, location.GetLineSpan().Span);
    }

    public Diagnostic ToDiagnostic()
    {
        // The text is an argument, because braces in a message format would be placeholders.
        var descriptor = new DiagnosticDescriptor(Id, "Invalid message or table record", "{0}", "Description", DiagnosticSeverity.Error, isEnabledByDefault: true);
        return Diagnostic.Create(descriptor, File == null ? Location.None : Location.Create(File, Span, Lines), Text);
    }
}
