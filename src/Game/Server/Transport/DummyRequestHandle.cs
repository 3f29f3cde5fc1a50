/// <summary>For a step that has to return a handle but sends nothing. Nobody waits for it or acknowledges it.</summary>
public sealed class DummyRequestHandle(string id) : RequestHandle(id, setWaiting: false, isComplete: false);
