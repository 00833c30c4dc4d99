namespace Engine;

/// <summary>An error in a template's text, with its file and line.</summary>
public sealed class TemplateError(string template, int line, string problem) : Exception($"{template}({line}): {problem}");
