namespace VYRShareLib;

/// <summary>The players to whom a product is offered.</summary>
public enum eBMTargetUser
{
    All = 0,
    Newbie = 1,
    Comeback = 2,
    Normal = 3,
    NewbieComeback = 4,
}
