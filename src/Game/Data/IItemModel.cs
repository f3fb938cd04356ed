namespace Corvane.Data;

/// <summary>Anything an entry of a menu list can show.</summary>
public interface IItemModel;

/// <summary>What an event of the game can carry.</summary>
public interface IData : IItemModel;
