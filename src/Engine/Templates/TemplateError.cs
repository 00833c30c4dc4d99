namespace Engine;

/// <summary>A mistake in a template's text, with the place where it stands.</summary>
public sealed class TemplateError(string template, int line, string problem) : Exception($"{template}({line}): {problem}");
