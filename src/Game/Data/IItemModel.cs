namespace Corvane.Data;

/// <summary>Anything an entry of a menu list can show.</summary>
public interface IItemModel;
