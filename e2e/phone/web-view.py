"""
A web view on WebKit, the engine of iPhones, on a screen that nobody sees. Usage: web-view.py WIDTH HEIGHT
It prints the address of its inspector, and ends with its input.
"""

import os
import socket
import subprocess
import sys

import gi

width, height = sys.argv[1:]

answer, question = os.pipe()
subprocess.Popen(
    ['Xvfb', '-terminate', '-displayfd', str(question), '-screen', '0', f'{width}x{height}x24'],
    pass_fds=[question],
)
os.close(question)
os.environ['DISPLAY'] = ':' + os.read(answer, 9).decode().strip()

with socket.socket() as probe:
    probe.bind(('127.0.0.1', 0))
    inspector = f'127.0.0.1:{probe.getsockname()[1]}'

os.environ['WEBKIT_INSPECTOR_HTTP_SERVER'] = inspector
# It would need rights that a container lacks.
os.environ['WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS'] = '1'
# The quicker way without a graphics card.
os.environ['WEBKIT_DISABLE_DMABUF_RENDERER'] = '1'
os.environ['LANGUAGE'] = 'en'

gi.require_version('Gtk', '3.0')
gi.require_version('WebKit2', '4.1')
from gi.repository import GLib, Gtk, WebKit2

view = WebKit2.WebView(web_context=WebKit2.WebContext.new_ephemeral())
view.get_settings().set_enable_developer_extras(True)
window = Gtk.Window(type=Gtk.WindowType.POPUP)
window.set_default_size(int(width), int(height))
window.add(view)
window.show_all()


def tell(_view, event):
    if event == WebKit2.LoadEvent.FINISHED:
        print(inspector, flush=True)


view.connect('load-changed', tell)
view.load_uri('about:blank')
GLib.io_add_watch(sys.stdin, GLib.IO_HUP, Gtk.main_quit)
Gtk.main()
