/*
 * Holds one row of the friend search: the character's name, ids, level and title, with one flag
 * for being online and another for already being a friend.
 */
namespace VYRShareLib;

/// <summary>A character as the search for friends shows it.</summary>
[WireRecord(30)]
public partial class CharSimpleInfo
{
    [Wire(1)] public virtual string? name { get; set; }
    [Wire(2)] public virtual long id { get; set; }
    [Wire(3)] public virtual int characterId { get; set; }
    [Wire(4)] public virtual short level { get; set; }
    [Wire(5)] public virtual int titleId { get; set; }
    [Wire(6)] public virtual bool loggedIn { get; set; }
    [Wire(7)] public virtual bool isFriend { get; set; }
}
