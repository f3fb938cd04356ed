using Corvane.Ui;

namespace Corvane.Meta.Connection;

public sealed class NotInternetMenuScreen() : NotInternetScreen(320);
