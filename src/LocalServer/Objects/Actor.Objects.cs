/*
 * Holds the object use that FieldObjects starts, checks and resets to null.
 */
namespace LocalServer;

public sealed partial class Actor
{
    internal Hold? Hold { get; set; }
}
