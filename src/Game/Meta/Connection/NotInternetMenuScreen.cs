using Corvane.Ui;

namespace Corvane.Meta.Connection;

/// <summary>The notice that covers the menu while there is no connection to the internet.</summary>
public sealed class NotInternetMenuScreen() : NotInternetScreen(320);
