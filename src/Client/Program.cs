using var engine = new Engine();
engine.Add(new Window("Vaskel"));
FrameLoop.Run(engine);
